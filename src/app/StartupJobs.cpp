#include "app/StartupJobs.h"

#include "app/SlotHubDataManager.h"
#include "economy/ShopUserData.h"
#include "engine/data/Preferences.h"
#include "engine/log/LogFailure.h"
#include "engine/scene/SceneManager.h"
#include "framework/cloud/GooglePlayGamesSingInService.h"
#include "framework/core/IBecomePayingUserListener.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/IScreenHolder.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "platform/ICrashReporter.h"
#include "platform/IDevice.h"
#include "services/ads/AdsSettings.h"
#include "services/ads/IAdsService.h"
#include "services/analytics/AnalyticsBackendService.h"
#include "services/player/User.h"
#include "services/SlotsNoInternetScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

constexpr const char* kVersionKey = "app_version";

}  // namespace

AppVersionTrackingService::AppVersionTrackingService()
    : m_PreviousAppVersion(engine::PlayerPreferences().GetText(kVersionKey)) {
  const std::string version = Device()->AppVersion();
  m_AppUpdated = version != m_PreviousAppVersion;
  if (!m_AppUpdated) return;
  engine::PlayerPreferences().SetText(kVersionKey, version);
  engine::PlayerPreferences().Flush();
}

Task<> SlotsEnsureInternetConnectionJob::OnExecute() {
  const auto* holder = m_DataChannel->TryRead<Ref<IScreenHolder>>();
  return holder && *holder ? WaitForInternet(*holder) : Task<>();
}

Task<> InitialiseSignInJob::OnExecute() {
  const auto service = engine::Make<GooglePlayGamesSingInService>();
  const SignInResult result = co_await service->SingInAsync();
  if (result.successful) {
    m_DataChannel->Write(result);
  } else {
    engine::LogInfo("Not able to sign with {} {}", engine::EnumName(service->Type()), result.error);
  }
  m_ServiceManager->Register(service);
}

void SlotsInitializeFirebaseRemoteConfigJob::OnInitializationFailed(const std::exception& error) {
  CrashReporter()->Record(error);
}

Task<> InitialiseSlotsHubUserDataJob::OnExecute() {
  const auto modules = engine::Make<SlotHubDataManager>();
  const auto user = engine::Make<User>(modules, m_Context->Services().Get<IUserDataStorage>());
  m_ServiceManager->Register(user);
  co_await user->Load();
  m_Context->SetDataModules(modules);
}

Task<> SetupForPayingUserJob::OnExecute() {
  const auto shop = m_Context->UserData().Get<ShopUserData>();
  for (const auto& listener : m_Context->Services().GetAll<IBecomePayingUserListener>()) {
    if (shop->IsPayer) {
      // Who fails must not keep a payer from starting.
      engine::LogFailure([&] { listener->OnBecamePayer(); }, "{} fails",
                         engine::ClassName(*listener));
    } else {
      shop->becamePayer.Connect(*listener, &IBecomePayingUserListener::OnBecamePayer);
    }
  }
  return {};
}

Task<> InitializeAdServiceJob::OnExecute() {
  const auto ads = m_Context->Services().Get<IAdsService>();
  const auto settings = m_Context->Settings().Get<AdsSettings>();
  co_await ads->Init(*settings);
  ads->InitAdUnits(*settings);
  ads->InitOferwalls(*settings, settings->PlacementOfferWallDefault);
}

Task<> InitialiseAnalyticsJob::OnExecute() {
  m_Context->Services().Get<AnalyticsBackendService>()->Init();
  CrashReporter()->SetEnabled(true);
  return {};
}

Task<> LoadGameSceneJob::OnExecute() {
  const auto scenes = m_Context->Services().Get<SceneService>();
  const auto collection = m_Context->Settings().Get<SceneSettingsCollection>();
  if (auto* first = engine::Scenes().Find(collection->InitScene->SceneName)) {
    co_await scenes->AdoptScene(collection->InitScene, *first);
  }
  co_await scenes->LoadScene(collection->MainScene, LoadingType::Single)->WaitForFinish();
  // The hub may send a new player on to the first game.
  co_await scenes->WaitForChanges();
}

}  // namespace velmora
