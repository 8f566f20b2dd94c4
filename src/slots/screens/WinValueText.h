#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/AnimationQueueProcessor.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Counts up what the spin has won, and then what the coin booster adds.
class WinValueText final : public ScreenWidget, public IInitializeWithContext<ISlotContext> {
  ENGINE_TYPE(WinValueText)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

 private:
  void OnWinChanged(const WinRecord& newTotal, const WinRecord& change);
  AnimationCommands CountUp(const WinRecord& newTotal, const WinRecord& change);

  engine::Ref<CurrencyWidget> m_WinText;
  SimpleFullAnimationSetup m_BoosterAnimation;
  float m_BaseWinUpCountTime = 0.4f;
  float m_BoosterAnimDelay = 0.3f;
  float m_BoosterWinUpCountTime = 0.3f;
  float m_WinStickDelay = 0.5f;

  engine::Ref<ISlotContext> m_Context;
  WinRecord m_CurrentValue;
  std::shared_ptr<AnimationQueueProcessor> m_AnimationQueue =
      engine::Make<AnimationQueueProcessor>();
};

}  // namespace velmora
