#include "economy/BalanceCurrencyWidget.h"

namespace velmora {

ENGINE_DESCRIBE(BalanceCurrencyWidget) {
  fields.Add("BalanceIncreasedAnimationSetup", m_BalanceIncreasedAnimationSetup);
}

void BalanceCurrencyWidget::OnInitialized() {
  GetNode().Find<AutoCurrencyWidget>()->currencyChanged.Connect(
      *this, &BalanceCurrencyWidget::OnCurrencyChanged);
}

void BalanceCurrencyWidget::OnCurrencyChanged(const CurrencyValue& change, bool animated) {
  if (animated && change.Value > 0) m_BalanceIncreasedAnimationSetup.Play();
}

}  // namespace velmora
