#pragma once

#include "economy/CurrencyWidget.h"
#include "slots/collecting/MultiRiskCollectingGameScreen.h"

namespace velmora {

// What the meter has brought, and what the game can make of it at most. Closes by itself.
class MultiRiskCollectingStartScreen final : public MultiRiskCollectingGameScreen {
  ENGINE_TYPE(MultiRiskCollectingStartScreen)

  engine::Task<> OnSetupBeforeShow(engine::Ref<MultiRiskCollectingGameContext> game) override;
  engine::Task<> OnFadeIn() override;
  engine::Task<> CloseLater();

  engine::Ref<engine::Label> m_MaxMultiplierValue;  // may be missing
  engine::Ref<CurrencyWidget> m_CoinsText;
};

}  // namespace velmora
