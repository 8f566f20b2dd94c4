#pragma once

#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenView.h"
#include "services/player/CommonUserData.h"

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
  void OnShow(bool isOnTop) override;
  void OnResized() override;
  // The thumbnails pop up one after another.
  void PlayEntrance();

  engine::Ref<engine::Node> m_View;
  engine::Ref<engine::Node> m_Strip;
  engine::Ref<engine::Node> m_FirstGame;
  engine::Ref<engine::Node> m_Games;
  engine::Ref<engine::Label> m_LevelText;
  engine::Ref<CommonUserData> m_CommonUserData;
  std::string m_LevelPattern;  // the text as the template has it, with the place of the level
  float m_GamesWidth = 0;
};

}  // namespace velmora
