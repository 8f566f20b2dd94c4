#pragma once

#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenView.h"

namespace velmora {

// The lobby's own screen: what the player has, and the games, the first of them large.
class HubMenuScreen final : public ScreenView<HubMenuScreen>,
                            public IInitializeWithContext<IContext> {
  ENGINE_TYPE(HubMenuScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void ShowOptions();

 private:
  void OnResized() override;
  // The thumbnails pop up one after another.
  void PlayEntrance();

  engine::Ref<engine::Node> m_View;
  engine::Ref<engine::Node> m_Strip;
  engine::Ref<engine::Node> m_FirstGame;
  engine::Ref<engine::Node> m_Games;
  engine::Ref<engine::Label> m_LevelText;
  float m_GamesWidth = 0;
};

}  // namespace velmora
