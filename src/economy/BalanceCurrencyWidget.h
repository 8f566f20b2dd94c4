#pragma once

#include "economy/AutoCurrencyWidget.h"
#include "framework/animation/SimpleFullAnimationSetup.h"

namespace velmora {

// Plays an effect when the AutoCurrencyWidget on its node counts up.
class BalanceCurrencyWidget final : public ScreenWidget {
  ENGINE_TYPE(BalanceCurrencyWidget)
 private:
  void OnInitialized() override;
  void OnCurrencyChanged(const CurrencyValue& change, bool animated);

  SimpleFullAnimationSetup m_BalanceIncreasedAnimationSetup;
};

}  // namespace velmora
