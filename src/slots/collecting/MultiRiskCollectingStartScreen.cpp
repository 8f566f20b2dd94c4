#include "slots/collecting/MultiRiskCollectingStartScreen.h"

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

}  // namespace velmora
