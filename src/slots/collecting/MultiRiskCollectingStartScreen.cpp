#include "slots/collecting/MultiRiskCollectingStartScreen.h"

#include "engine/task/Waits.h"

namespace velmora {

ENGINE_DESCRIBE(MultiRiskCollectingStartScreen) {
  MultiRiskCollectingGameScreen::DescribeTo(fields);
  fields.Add("MaxMultiplierValue", m_MaxMultiplierValue);
  fields.Add("CoinsText", m_CoinsText);
}

engine::Task<> MultiRiskCollectingStartScreen::OnSetupBeforeShow(
    engine::Ref<MultiRiskCollectingGameContext> game) {
  if (m_MaxMultiplierValue) {
    m_MaxMultiplierValue->SetText("×" + game->MaxWinMultiplier().ToText("0.##"));
  }
  m_CoinsText->SetAmount(game->CurrentBet());
  return MultiRiskCollectingGameScreen::OnSetupBeforeShow(std::move(game));
}

engine::Task<> MultiRiskCollectingStartScreen::OnFadeIn() {
  engine::Forget(CloseLater());
  return MultiRiskCollectingGameScreen::OnFadeIn();
}

engine::Task<> MultiRiskCollectingStartScreen::CloseLater() {
  constexpr double kReadingSeconds = 4;
  co_await engine::Delay(kReadingSeconds, GetRoutineToken());
  CloseScreen();
}

}  // namespace velmora
