#pragma once

#include "framework/app/Context.h"
#include "services/screens/GameScreenHolder.h"

namespace velmora {

// The hub's screen holder. Going back from the last screen asks whether to leave the game.
class MainScreenHolder final : public GameScreenHolder, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MainScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override { GameScreenHolder::Initialize(context); }
  void DeInitialize() override { GameScreenHolder::DeInitialize(); }

 private:
  void OnCloseLastScreen() override;
};

}  // namespace velmora
