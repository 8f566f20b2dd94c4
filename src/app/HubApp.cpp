#include "app/HubApp.h"

#include "app/InitScene.h"
#include "app/LoadingScene.h"
#include "app/SlotCrashlyticsUserDataKeysService.h"
#include "app/StartFailedScreen.h"
#include "app/StartupJobs.h"
#include "debug/AccountDebugService.h"
#include "debug/CurrencyDebugService.h"
#include "debug/FirebaseTesterValidationService.h"
#include "economy/analytics/AdAnalyticsEvents.h"
#include "economy/analytics/PlayAnalyticsEvents.h"
#include "economy/analytics/PurchaseAnalyticsEvents.h"
#include "economy/CurrencyInventoryService.h"
#include "economy/levels/GameUnlockingService.h"
#include "economy/levels/LevelUpRewardService.h"
#include "economy/offers/IdentifiedPayerAdsSafeZoneProvider.h"
#include "economy/offers/OfferFlow.h"
#include "economy/offers/OfferService.h"
#include "economy/segmentation/BannerSegmentationService.h"
#include "economy/segmentation/CurrencySegmentationService.h"
#include "economy/segmentation/PayerTierService.h"
#include "economy/shop/PurchaseProcessor.h"
#include "economy/shop/StorePurchaser.h"
#include "engine/log/Log.h"
#include "engine/scene/SceneManager.h"
#include "framework/audio/AudioManager.h"
#include "framework/cloud/CoreInitializeFirebaseDatabaseJob.h"
#include "framework/cloud/FirebaseCloudFunctionsService.h"
#include "framework/cloud/FirebaseInstallationService.h"
#include "framework/cloud/InitialiseFirebaseJob.h"
#include "framework/commands/EventJournal.h"
#include "framework/core/IdService.h"
#include "framework/jobs/FunctionJob.h"
#include "framework/jobs/ServiceJobs.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/settings/LoadSettingsJob.h"
#include "framework/settings/SettingsManager.h"
#include "framework/time/ServerTimeService.h"
#include "framework/time/SimpleTimersService.h"
#include "framework/tutorials/TutorialService.h"
#include "hub/games/MetaGameService.h"
#include "hub/popups/TimedInterstitialAdService.h"
#include "hub/promo/CrossPromoAnalyticsEvents.h"
#include "meta/city/CityBlueprintAdSagaService.h"
#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/CityBlueprintsMetaTimerService.h"
#include "meta/gifts/AdChestsService.h"
#include "meta/gifts/PiggyBankService.h"
#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"
#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/minigames/MiniGameOfferService.h"
#include "platform/ICrashReporter.h"
#include "platform/IDevice.h"
#include "services/ads/SlotsApplovinAdsService.h"
#include "services/analytics/AnalyticsService.h"
#include "services/AudioService.h"
#include "services/delivery/AndroidAssetDeliveryInitializationJob.h"
#include "services/delivery/LaunchAssetDeliveryPacksJob.h"
#include "services/notifications/NotificationService.h"
#include "services/performance/DynamicFpsService.h"
#include "services/performance/PerformanceService.h"
#include "services/player/MetaTimerService.h"
#include "slots/runtime/scripted/ScriptedWinService.h"
#include "slots/runtime/SlotStateAwaiter.h"
#include "tutorials/TutorialRules.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using engine::Task;

namespace {

using Services = std::vector<std::shared_ptr<engine::Object>>;

std::shared_ptr<engine::Object> MakeAdsService() {
  auto ads = Make<SlotsApplovinAdsService>();
  ads->SafeZoneProvider = Make<IdentifiedPayerAdsSafeZoneProvider>();
  return ads;
}

// `app` is the application's node, which outlives the scenes.
Services ConstructSystemServices(engine::Node& app) {
  return {
      MakeAdsService(),
      Make<DynamicFpsService>(),
      Make<AudioManager>(),
      Make<AudioService>(),
      Make<SceneService>(),
      Make<TimeZoneService>(),
      Make<ServerTimeService>(),
      Make<PerformanceService>(app),
      Make<SimpleTimersService>(),
      Make<ScreenHolderStack>(),
      Make<DebugService>(),
      Make<EventJournal>(),
      Make<FirebaseCloudFunctionsService>(),
      Make<FirebaseTesterValidationService>(),
      Make<SlotStateAwaiter>(),
      Make<OfferFlow>(),
      Make<AnalyticsService>(),
      Make<AnalyticsBackendService>(),
      Make<StatisticsService>(),
      Make<SlotCrashlyticsUserDataKeysService>(),
      Make<NotificationService>(),
  };
}

}  // namespace

Services HubApp::ConstructHubServices() {
  return {
      Make<MetaTimerService>(),
      Make<CurrencyInventoryService>(),
      Make<CurrencyLevelConverter>(),
      Make<CurrencySegmentationService>(),
      Make<RewardService>(),
      Make<BoosterService>(),
      Make<LevelProgressService>(),
      Make<PlayerBetsUnlockService>(),
      Make<GameUnlockingService>(),
      Make<LevelUpRewardService>(),
      Make<ScriptedWinService>(),
      Make<MetaGameService>(),
      Make<AdChestsService>(),
      Make<PiggyBankService>(),
      Make<JigsawPuzzlePackInventoryService>(),
      Make<JigsawPuzzlePieceInventoryService>(),
      Make<JigsawPuzzleAdSagaService>(),
      Make<JigsawPuzzleService>(),
      Make<MiniGamesService>(),
      Make<MiniGameOfferService>(),
      Make<CityBlueprintsCityService>(),
      Make<CityBlueprintsMetaTimerService>(),
      Make<CityBlueprintsBuildingsService>(),
      Make<CityBlueprintPackInventoryService>(),
      Make<CityBlueprintPacksService>(),
      Make<CityBlueprintAdSagaService>(),
      Make<PayerTierService>(),
      Make<StorePurchaser>(),
      Make<PurchaseProcessor>(),
      Make<OfferService>(),
      Make<AdsProviderSegmentationService>(),
      Make<BannerSegmentationService>(),
      Make<TimedInterstitialAdService>(),
      Make<SlotCrossPromoService>(),
      Make<PlayAnalyticsEvents>(),
      Make<AdAnalyticsEvents>(),
      Make<PurchaseAnalyticsEvents>(),
      Make<AccountDebugService>(),
      Make<CrossPromoAnalyticsEvents>(),
      Make<CurrencyDebugService>(),
      Make<TutorialService>(),
      Make<TutorialRules>(),
  };
}

ENGINE_DESCRIBE(HubApp) {
  AppBase::DescribeTo(fields);
  fields.Add("LogoAnimation", m_LogoAnimation);
  fields.Add("LogoSound", m_LogoSound);
}

void HubApp::OnAwake() { engine::Scenes().Keep(GetNode()); }

void HubApp::OnStart() { engine::Forget(PlayLogoAndStart()); }

Task<> HubApp::PlayLogoAndStart() {
  if (m_LogoSound && !AudioService::WereSoundsMuted()) m_LogoSound->Play();
  if (m_LogoAnimation) co_await m_LogoAnimation->PlayAsync();
  while (const auto failure = co_await TryToStart()) {
    // Values from afar reach all players at once: they must not keep the game from starting.
    const bool mayBeRemote = m_Cloud->hasRemoteValues;
    if (mayBeRemote) {
      engine::LogError("The game starts without the remote values of its settings");
    } else {
      co_await AskToTryAgain(*failure);
    }
    co_await CleanUp();
    m_Cloud->usesRemoteValues = !mayBeRemote;
  }
}

Task<std::optional<std::string>> HubApp::TryToStart() {
  try {
    co_await StartFlow();
    co_return std::nullopt;
  } catch (const std::exception& error) {
    engine::LogError("The game can't start: {}", error.what());
    CrashReporter()->Record(error);
    co_return error.what();
  }
}

Task<> HubApp::AskToTryAgain(std::string failure) {
  auto* const holder = engine::Scenes().FindComponent<LoadingScreenHolder>();
  if (!holder) {
    Device()->Quit();
    throw std::runtime_error("Without its loading scene the game can't tell the player");
  }
  co_await holder->Show(StartFailedScreen::ID, failure).WaitForHide();
}

Task<> HubApp::CleanUp() {
  m_ServiceManager->DeInitialize();
  const auto scenes = engine::Scenes().GetScenes();
  for (const auto& scene : scenes) {
    if (!scene->GetRoot().FindInChildren<InitScene>()) engine::Scenes().Unload(*scene);
  }
  BaseSettingsManager::Unload();
  co_await engine::Scenes().UnloadUnusedAssets();
}

void HubApp::RegisterRestartJobs(IJobQueueLoader& gameLoader, Ref<RuntimeDataChannel> dataChannel) {
  const auto leaveScenes = [manager = Ref(*m_ServiceManager)](const auto&) {
    return manager->Get<SceneService>()->UnloadAllCachedScenes();
  };
  gameLoader.RegisterJob(Make<FunctionJob>(leaveScenes, 1));
  gameLoader.RegisterJob(
      Make<DeInitializeGameServicesJob>(m_ServiceManager, std::vector<const ServiceType*>()));
  RegisterJobs(gameLoader, std::move(dataChannel));
}

void HubApp::RegisterJobs(IJobQueueLoader& gameLoader, Ref<RuntimeDataChannel> dataChannel) {
  const Ref<IDependencyManager> manager(m_ServiceManager);
  const Ref<IContext> context(m_Context);
  const Ref<IVeylEvents> events(m_EventsHandler);
  m_Cloud = std::make_shared<FirebaseContext>(
      FirebaseContext{.gameContext = context,
                      .dataChannel = dataChannel,
                      .usesRemoteValues = m_Cloud->usesRemoteValues});
  const auto add = [&](std::shared_ptr<Job> job) { gameLoader.RegisterJob(std::move(job)); };

  add(MakeJob([manager] { manager->Register(Make<AppVersionTrackingService>()); }));
  add(Make<InitialiseIdJob>(manager));
  add(Make<SlotsEnsureInternetConnectionJob>(dataChannel));
  add(Make<InitialiseSignInJob>(manager, dataChannel, 2));
  add(Make<InitialiseFirebaseJob>(manager, m_Cloud, 1));
  add(Make<CoreInitializeFirebaseDatabaseJob>(manager, m_Cloud, 1));
  add(Make<SlotsInitializeFirebaseRemoteConfigJob>(manager, m_Cloud, 1));
  add(Make<LogFirebaseInstallationTokenJob>(manager, m_Cloud));
  add(Make<LoadSettingsJob>(Ref<AppContext>(m_Context), dataChannel, 3));
  add(Make<InitialiseSlotsHubUserDataJob>(manager, Ref<AppContext>(m_Context), 2));
  add(Make<ConstructAndRegisterServicesJob>(
      manager, [this] { return ConstructSystemServices(GetNode()); }, 0));
  add(Make<AndroidAssetDeliveryInitializationJob>(manager));
  add(Make<ConstructAndRegisterServicesJob>(manager, &ConstructHubServices, 0));
  add(Make<InitializeServicesJob>(manager, 1));
  add(Make<SetupForPayingUserJob>(context));
  add(Make<InitializeAdServiceJob>(context));
  add(Make<InitialiseAnalyticsJob>(context));
  add(Make<LaunchAssetDeliveryPacksJob>(context, dataChannel));
  add(Make<StartServicesJob>(events, manager, 1));
  add(Make<SlotCrossPromoImagePreloadJob>(context));
  add(Make<LoadGameSceneJob>(context, 1));
}

}  // namespace velmora
