#pragma once

#include "engine/canvas/Button.h"
#include "framework/screens/ScreenWidget.h"
#include "hub/bottombar/MiniGameTimerWidget.h"

namespace velmora {

// The button of a mini game, which is copied.
struct MiniGameButton {
  MiniGameSettingsId MiniGame;
  engine::Ref<engine::Button> Button;

  void DescribeTo(engine::Fields& fields);
};

// The lobby's corner of mini games: the button of the one that is ready, or how long the next one
// takes.
class BottomBarMiniGameWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(BottomBarMiniGameWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // Empty while none is ready.
  engine::Ref<engine::Button> ActiveMiniGameButton() const;

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  void InstantiateMiniGameButtons();
  void OnActiveMiniGameChanged(const MiniGameSettingsId& game);
  void OnMiniGameButtonClicked(const MiniGameSettingsId& game);
  void ShowMiniGameElement(const std::optional<MiniGameSettingsId>& game);

  engine::Ref<engine::Node> m_MiniGameButtonHolder;
  engine::Ref<MiniGameTimerWidget> m_MiniGameTimerWidget;
  std::vector<MiniGameButton> m_MiniGameButtons;
  SimpleFullAnimationSetup m_ReadyAnimation;  // when the wait ends while one looks

  std::vector<MiniGameButton> m_Buttons;  // copies, one for each game of the rotation
  engine::Connection m_ActiveChanged;
  engine::Ref<MiniGamesService> m_MiniGamesService;
};

}  // namespace velmora
