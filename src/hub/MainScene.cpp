#include "hub/MainScene.h"

#include "framework/services/Locator.h"
#include "hub/HubGamesService.h"
#include "hub/HubMenuScreen.h"
#include "services/ChannelId.h"
#include "services/delivery/AssetDeliveryDebugService.h"
#include "services/VibrationService.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(MainScene) { fields.Add("MainScreenHolder", m_MainScreenHolder); }

void MainScene::RegisterDependencies(IDependencyManager& manager) {
  m_CommandService = engine::Make<MainSceneCommandService>(
      ContextInitializers::For<SceneContext>(GetSceneContext()));
  manager.Register(m_CommandService);
  GetSceneContext()->AppContext()->Services().Register(m_CommandService->CommandsAwaiter());
  manager.Register(engine::Make<AssetDeliveryDebugService>());
  manager.Register(engine::Make<VibrationService>());
  manager.Register(engine::Make<HubGamesService>());
  manager.Register(m_MainScreenHolder->shared_from_this(), "HubScreenHolder");
}

Task<> MainScene::OnActivate(engine::Ref<ITypeLocator> dataDelivery) {
  GetSceneContext()->Services().Get<ScreenHolderStack>()->ActivateScreenHolder(
      engine::Ref<IScreenHolder>(m_MainScreenHolder));
  CloseUntilHubScreen();
  return {};
}

Task<> MainScene::StartScene() {
  co_await m_MainScreenHolder->Show(HubMenuScreen::ID).WaitForShow();
  Messages().Publish(ChannelId::ON_HUB_ENTER);
  m_CommandService->OnMainScreenEntered();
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

}  // namespace velmora
