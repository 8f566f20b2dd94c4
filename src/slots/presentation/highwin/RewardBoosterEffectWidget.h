#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/core/IResettable.h"
#include "slots/runtime/WinData.h"

namespace velmora {

// Counts a win up by what the coin booster adds to it.
class RewardBoosterEffectWidget final : public ScreenWidget {
  ENGINE_TYPE(RewardBoosterEffectWidget)
 public:
  bool IsPlaying() const { return m_Effect != nullptr; }
  engine::Task<> PlayEffect(WinRecord win);
  // The full amount is there at once.
  void Cancel();

 private:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow() override;
  engine::Task<> Hide();

  float m_InitialDelay = 0.5f;
  float m_CountUpTime = 0.5f;
  engine::Ref<CurrencyWidget> m_CurrencyWidget;
  SimpleFullAnimationSetup m_ShowAnimation;
  SimpleFullAnimationSetup m_HideAnimation;
  std::vector<engine::Ref<IResettable>> m_Resettables;
  std::shared_ptr<engine::CancellationSource> m_Effect;  // while one plays
};

}  // namespace velmora
