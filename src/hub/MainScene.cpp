#include "hub/MainScene.h"

#include "framework/services/Locator.h"
#include "framework/tutorials/TutorialConditions.h"
#include "framework/tutorials/TutorialService.h"
#include "hub/lobby/HubMenuScreen.h"
#include "meta/gifts/RateUsScreen.h"
#include "meta/gifts/WeeklyRewardsService.h"
#include "services/ChannelId.h"
#include "services/delivery/AssetDeliveryDebugService.h"
#include "services/VibrationService.h"
#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(MainScene) { fields.Add("MainScreenHolder", m_MainScreenHolder); }

void MainScene::RegisterDependencies(IDependencyManager& manager) {
  m_CommandService = engine::Make<MainSceneCommandService>(GetSceneContext());
  manager.Register(m_CommandService);
  ILocator& application = GetSceneContext()->AppContext()->Services();
  application.Register(m_CommandService->CommandsAwaiter());
  application.Register(
      engine::Make<MainSceneCommandService::ScreenChangeListener>(*m_CommandService));
  manager.Register(engine::Make<AssetDeliveryDebugService>());
  manager.Register(engine::Make<VibrationService>());
  manager.Register(engine::Make<WelcomeWeekService>());
  manager.Register(engine::Make<ReturnWeekService>());
  m_HubGamesService = engine::Make<HubGamesService>();
  manager.Register(m_HubGamesService);
  manager.Register(m_MainScreenHolder->shared_from_this(), "HubScreenHolder");
}

Task<> MainScene::OnActivate(engine::Ref<ITypeLocator> dataDelivery) {
  GetSceneContext()->Services().Get<ScreenHolderStack>()->ActivateScreenHolder(
      engine::Ref<IScreenHolder>(m_MainScreenHolder));
  CloseUntilHubScreen();
  if (m_MainScreenHolder->GetTopOnStack()) {
    m_CommandService->OnMainScreenResume();
  } else if (m_HasStarted) {
    co_await ShowHubScreen();
  }
}

Task<> MainScene::StartScene() {
  if (!MustSkipHubScreen()) co_await ShowHubScreen();
  m_HasStarted = true;
}

void MainScene::OnLoadingSceneFinished() {
  if (m_MainScreenHolder->GetTopOnStack()) return;
  // It would show the way that the player is led past.
  if (const TutorialSettings* const settings = GetFirstTutorial()) {
    const auto tutorial = engine::Make<Tutorial>(*settings);
    tutorial->SetTutorialHandler(GetSceneContext()->Services().Get<TutorialService>());
    tutorial->ForceComplete();
  }
  engine::Forget(RunFirstGame());
}

const TutorialSettings* MainScene::GetFirstTutorial() const {
  const auto tutorials = GetSceneContext()->Settings().Get<TutorialSettingsCollection>();
  return tutorials->Enabled && tutorials->Count() > 0 ? &(*tutorials)[0] : nullptr;
}

void MainScene::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey("App", "Resume", [this] { OnPause(false); });
  debugService.RegisterGenericKey("App", "RateUs",
                                  [this] { m_MainScreenHolder->Show(SlotsRateUsScreen::ID); });
}

void MainScene::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup("App");
}

bool MainScene::MustSkipHubScreen() const {
  const TutorialSettings* const tutorial = GetFirstTutorial();
  const bool isShown = tutorial && TempTutorialSeenCondition(false)->IsTrue() &&
                       !GetSceneContext()->Services().Get<TutorialService>()->IsTutorialCompleted(
                           tutorial->TutorialID());
  const auto player = GetSceneContext()->UserData().Get<CommonUserData>();
  const bool hasPlayed = player->Level > 1 || player->LevelExperiences > 0;
  const auto& games = m_HubGamesService->ActiveGames();
  return GetSceneContext()->Settings().Get<GeneralSlotSettings>()->SkipHubAtFirstStart && isShown &&
         !hasPlayed && !games.empty() && games.front()->IsReadyToLoad();
}

Task<> MainScene::ShowHubScreen() {
  co_await m_MainScreenHolder->Show(HubMenuScreen::ID).WaitForShow();
  Messages().Publish(ChannelId::ON_HUB_ENTER);
}

Task<> MainScene::RunFirstGame() {
  const auto game = m_HubGamesService->ActiveGames().front();
  const auto failure = co_await m_HubGamesService->RunGame(game);
  // One that could not be opened at all has not brought the player back here.
  if (!m_MainScreenHolder->GetTopOnStack()) co_await ShowHubScreen();
  if (failure) co_await m_MainScreenHolder->GetOnStack<HubMenuScreen>()->OnGameFailed(game);
}

Task<> MainScene::OnDeActivate() {
  CloseUntilHubScreen();
  return {};
}

void MainScene::CloseUntilHubScreen() {
  if (m_MainScreenHolder->GetOnStack<HubMenuScreen>()) {
    m_MainScreenHolder->CloseUntil(HubMenuScreen::ID, CloseMode::Fast);
  }
}

void MainScene::OnPause(bool isPaused) {
  if (!isPaused) Messages().Publish(ChannelId::ON_APP_RESUME);
}

void MainScene::OnQuit() {
  if (m_CommandService) m_CommandService->Stop();
}

}  // namespace velmora
