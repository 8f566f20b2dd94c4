#pragma once

#include "framework/scenes/BaseScene.h"
#include "framework/screens/ScreenHolderStack.h"
#include "hub/MainSceneCommandService.h"
#include "hub/MainScreenHolder.h"

namespace velmora {

// The lobby: start-up ends here, and every game returns here.
class MainScene final : public BaseScene {
  ENGINE_TYPE(MainScene)
 public:
  engine::Task<> StartScene() override;

 private:
  void RegisterDependencies(IDependencyManager& manager) override;
  engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> OnDeActivate() override;
  void OnPause(bool isPaused) override;
  void CloseUntilHubScreen();

  engine::Ref<MainScreenHolder> m_MainScreenHolder;
  std::shared_ptr<MainSceneCommandService> m_CommandService;
};

}  // namespace velmora
