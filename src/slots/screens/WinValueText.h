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
  // From so many bets on, a win counts up for longer or shorter.
  struct LargerWin {
    WinMultiplier From;
    float UpCountTime = 0;
    std::optional<float> UpCountTimeInGame;  // while a feature game is on
    void DescribeTo(engine::Fields& fields);
  };

  void OnWinChanged(const WinRecord& newTotal, const WinRecord& change);
  AnimationCommands CountUp(const WinRecord& newTotal, const WinRecord& change);
  AnimationCommands Clear(const WinRecord& newTotal) const;
  float GetUpCountTime(const CurrencyValue& win) const;
  float Pace() const;

  engine::Ref<CurrencyWidget> m_WinText;
  SimpleFullAnimationSetup m_BoosterAnimation;
  float m_BaseWinUpCountTime = 0.4f;
  std::vector<LargerWin> m_LargerWins;  // the smallest first
  float m_BoosterAnimDelay = 0.3f;
  float m_BoosterWinUpCountTime = 0.3f;
  float m_WinStickDelay = 0.5f;

  engine::Ref<ISlotContext> m_Context;
  WinRecord m_CurrentValue;
  double m_CountedAt = 0;
  std::shared_ptr<AnimationQueueProcessor> m_AnimationQueue =
      engine::Make<AnimationQueueProcessor>();
};

}  // namespace velmora
