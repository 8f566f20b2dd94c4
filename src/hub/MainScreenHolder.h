#pragma once

#include "framework/app/Context.h"
#include "framework/scenes/SceneService.h"
#include "services/screens/GameScreenHolder.h"

namespace velmora {

// The hub's screen holder. Going back from the last screen asks whether to leave the game.
class MainScreenHolder final : public GameScreenHolder, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MainScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { GameScreenHolder::DeInitialize(); }

 private:
  void OnCloseLastScreen() override;

  engine::Ref<ISceneService> m_SceneService;
};

}  // namespace velmora
