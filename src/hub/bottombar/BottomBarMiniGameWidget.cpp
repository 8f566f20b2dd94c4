#include "hub/bottombar/BottomBarMiniGameWidget.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "framework/services/Locator.h"
#include "meta/minigames/MiniGameScreen.h"

namespace velmora {

void MiniGameButton::DescribeTo(engine::Fields& fields) {
  fields.Add("MiniGame", MiniGame);
  fields.Add("Button", Button);
}

ENGINE_DESCRIBE(BottomBarMiniGameWidget) {
  fields.Add("MiniGameButtonHolder", m_MiniGameButtonHolder);
  fields.Add("MiniGameTimerWidget", m_MiniGameTimerWidget);
  fields.Add("MiniGameButtons", m_MiniGameButtons);
  fields.Add("ReadyAnimation", m_ReadyAnimation);
}

void BottomBarMiniGameWidget::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
}

engine::Task<> BottomBarMiniGameWidget::OnSetupBeforeShow() {
  GetNode().SetActive(m_MiniGamesService->AnyMinigameEnabled());
  InstantiateMiniGameButtons();
  return {};
}

// Before each show: the rotation may have changed.
void BottomBarMiniGameWidget::InstantiateMiniGameButtons() {
  for (const MiniGameButton& old : std::exchange(m_Buttons, {})) old.Button->GetNode().Destroy();
  for (const MiniGameSettingsId& game : m_MiniGamesService->GetAvailableMiniGamesSettings()) {
    const auto original = std::ranges::find(m_MiniGameButtons, game, &MiniGameButton::MiniGame);
    if (original == m_MiniGameButtons.end()) {
      engine::LogError("{} has no button in the lobby", game.ToText());
      continue;
    }
    engine::Button& button = Instantiate(*original->Button, *m_MiniGameButtonHolder);
    button.clicked.Connect([this, game] { OnMiniGameButtonClicked(game); });
    m_Buttons.push_back({game, button});
  }
}

void BottomBarMiniGameWidget::OnShow(bool) {
  if (!m_MiniGamesService->AnyMinigameEnabled()) return;
  ShowMiniGameElement(m_MiniGamesService->GetActiveMiniGame());
  m_ActiveChanged = m_MiniGamesService->ActiveMiniGameChanged.Connect(
      *this, &BottomBarMiniGameWidget::OnActiveMiniGameChanged);
}

void BottomBarMiniGameWidget::OnHide(bool, bool) { m_ActiveChanged.Disconnect(); }

engine::Ref<engine::Button> BottomBarMiniGameWidget::ActiveMiniGameButton() const {
  const auto game = m_MiniGamesService->GetActiveMiniGame();
  if (!game) return {};
  const auto found = std::ranges::find(m_Buttons, *game, &MiniGameButton::MiniGame);
  return found == m_Buttons.end() ? engine::Ref<engine::Button>() : found->Button;
}

void BottomBarMiniGameWidget::OnActiveMiniGameChanged(const MiniGameSettingsId& game) {
  const bool wasWaiting = m_MiniGameTimerWidget->GetNode().IsActive();
  ShowMiniGameElement(game);
  if (wasWaiting) engine::Forget(m_ReadyAnimation.PlayTask());
}

void BottomBarMiniGameWidget::ShowMiniGameElement(const std::optional<MiniGameSettingsId>& game) {
  m_MiniGameTimerWidget->GetNode().SetActive(!game);
  for (const MiniGameButton& each : m_Buttons) {
    each.Button->GetNode().SetActive(game == each.MiniGame);
  }
}

void BottomBarMiniGameWidget::OnMiniGameButtonClicked(const MiniGameSettingsId& game) {
  GetWidgetProvider()->GetScreenHolder()->Show(
      MiniGameScreen::ID.WithPrefabKey(game->GetScreenKey(MiniGameType::Free)),
      {.MiniGameSettingsId = game});
}

}  // namespace velmora
