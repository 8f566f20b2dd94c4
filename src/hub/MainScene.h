#pragma once

#include "framework/core/IDebugService.h"
#include "framework/scenes/BaseScene.h"
#include "framework/screens/ScreenHolderStack.h"
#include "hub/games/HubGamesService.h"
#include "hub/MainScreenHolder.h"
#include "hub/popups/MainSceneCommandService.h"

namespace velmora {

class TutorialSettings;

// The lobby: start-up ends here, and every game returns here. When the settings want it, who has
// never played begins in the first game, and sees the lobby after that.
class MainScene final : public BaseScene, public IDebugCommandsProvider {
  ENGINE_TYPE(MainScene)
 public:
  engine::Task<> StartScene() override;
  void OnLoadingSceneFinished() override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void RegisterDependencies(IDependencyManager& manager) override;
  engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> OnDeActivate() override;
  void OnPause(bool isPaused) override;
  void OnQuit() override;
  bool MustSkipHubScreen() const;
  // That of the lobby; null without tutorials.
  const TutorialSettings* GetFirstTutorial() const;
  engine::Task<> ShowHubScreen();
  engine::Task<> RunFirstGame();
  void CloseUntilHubScreen();

  engine::Ref<MainScreenHolder> m_MainScreenHolder;
  std::shared_ptr<MainSceneCommandService> m_CommandService;
  std::shared_ptr<HubGamesService> m_HubGamesService;
  bool m_HasStarted = false;
};

}  // namespace velmora
