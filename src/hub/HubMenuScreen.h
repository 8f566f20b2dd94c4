#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenView.h"

namespace velmora {

// The lobby's own screen: what the player has, and the games.
class HubMenuScreen final : public ScreenView<HubMenuScreen>,
                            public IInitializeWithContext<IContext> {
  ENGINE_TYPE(HubMenuScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void ShowOptions();

 private:
  engine::Task<> OnFadeIn() override;

  engine::Ref<engine::Node> m_Games;
  engine::Ref<engine::Label> m_LevelText;
};

}  // namespace velmora
