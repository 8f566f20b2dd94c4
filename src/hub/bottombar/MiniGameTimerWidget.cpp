#include "hub/bottombar/MiniGameTimerWidget.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "framework/services/Locator.h"
#include "meta/minigames/MiniGameOfferScreens.h"

namespace velmora {
namespace {

constexpr const char* kPlacement = "MiniGameWidget";

}  // namespace

ENGINE_DESCRIBE(MiniGameTimerItemWidget) {
  fields.Add("ProgressBarWidget", m_ProgressBarWidget);
  fields.Add("DynamicMaterial", m_DynamicMaterial);
  fields.Add("Icon", m_Icon);
  fields.Add("EmptyColor", m_EmptyColor);
}

void MiniGameTimerItemWidget::SetFill(float fillAmount) {
  m_ProgressBarWidget->SetFillAmount(fillAmount);
  m_Icon->SetColor(fillAmount > 0 ? engine::Color() : m_EmptyColor);
  if (m_DynamicMaterial) m_DynamicMaterial->SetEnabled(fillAmount >= 1);
}

void MiniGameTimerSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("MiniGameId", MiniGameId);
  fields.Add("TimerWidget", TimerWidget);
}

ENGINE_DESCRIBE(MiniGameTimerWidget) {
  fields.Add("TimeToNextMiniGame", m_TimeToNextMiniGame);
  fields.Add("MiniGameTimerTermId", m_MiniGameTimerTermId);
  fields.Add("TimerSetups", m_TimerSetups);
  fields.Add("LayoutGroup", m_LayoutGroup);
  fields.Add("Button", m_Button);
}

void MiniGameTimerWidget::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
  m_AdsSettings = context->Settings().Get<AdsSettings>();
  m_Button->clicked.Connect(*this, &MiniGameTimerWidget::OnButtonClick);
}

engine::Task<> MiniGameTimerWidget::OnSetupBeforeShow() {
  CreateMiniGameTimers();
  return {};
}

// Before each show: the rotation may have changed.
void MiniGameTimerWidget::CreateMiniGameTimers() {
  for (const auto& old : std::exchange(m_MiniGameTimers, {})) {
    if (old) old->GetNode().Destroy();
  }
  for (const MiniGameSettingsId& game : m_MiniGamesService->GetSequence()) {
    const auto setup = std::ranges::find(m_TimerSetups, game, &MiniGameTimerSetup::MiniGameId);
    if (setup == m_TimerSetups.end()) {
      engine::LogError("MiniGame timer setup is missing for {}", game.ToText());
      m_MiniGameTimers.emplace_back();
      continue;
    }
    MiniGameTimerItemWidget& timer = Instantiate(*setup->TimerWidget, *m_LayoutGroup);
    timer.GetNode().SetActive(true);
    m_MiniGameTimers.push_back(timer);
  }
}

void MiniGameTimerWidget::OnUpdate(float, bool) {
  if (GetNode().IsActiveInTree()) UpdateMiniGameTimers();
}

void MiniGameTimerWidget::UpdateMiniGameTimers() {
  const int current = m_MiniGamesService->MiniGameSequenceIndex();
  for (int i = 0; const auto& timer : m_MiniGameTimers) {
    const int place = i++;
    if (!timer) continue;
    if (place < current) {
      timer->SetFullFill();
    } else if (place > current) {
      timer->SetEmptyFill();
    } else {
      timer->SetFill(m_MiniGamesService->GetTimeRatioToNextMiniGame());
    }
  }
  m_TimeToNextMiniGame->SetText(
      "<color=#FFCF4D>" + m_MiniGameTimerTermId.GetTranslation() + "</color> " +
      m_MiniGamesService->GetTimeToNextMiniGame().ToText(R"(hh\:mm\:ss)"));
}

void MiniGameTimerWidget::OnButtonClick() {
  const auto game = m_MiniGamesService->GetLastPlayedMiniGame();
  if (!m_AdsSettings->RewardedVideoEnabled || !game) return;
  GetWidgetProvider()->GetScreenHolder()->Show(MiniGameAdOfferScreen::ID, {kPlacement});
}

}  // namespace velmora
