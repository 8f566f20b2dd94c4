#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/motion/TweenAnimator.h"

namespace velmora {

// Explains the meter: what it holds, and what that can become. The next tap closes it, wherever
// that is.
class CollectingInfoPanelWidget final : public engine::Component {
  ENGINE_TYPE(CollectingInfoPanelWidget)
 public:
  struct Parameters {
    CurrencyValue CollectedValue;
    CurrencyValue MaxWinValue;
    WinMultiplier MaxWinMultiplier;
  };

  void Show(const Parameters& parameters);
  void Hide();

 private:
  void OnFrame() override;

  engine::Ref<engine::TweenAnimator> m_InTweenAnimator;
  engine::Ref<engine::TweenAnimator> m_OutTweenAnimator;
  engine::Ref<CurrencyWidget> m_CollectingCurrencyValue;
  engine::Ref<CurrencyWidget> m_MaxWinCurrencyWidget;
  engine::Ref<engine::Label> m_MaxMultiplierText;
};

}  // namespace velmora
