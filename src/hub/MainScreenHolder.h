#pragma once

#include "framework/app/Context.h"
#include "framework/screens/ScreenHolder.h"

namespace velmora {

// The hub's screen holder. Going back from the last screen asks whether to leave the game.
class MainScreenHolder final : public ScreenHolder, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MainScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { ScreenHolder::DeInitialize(); }

 private:
  void OnCloseLastScreen() override;
};

}  // namespace velmora
