#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameContext.h"
#include "slots/features/freespins/IFreeSpinMultiplierFeatureGameAnimationProvider.h"
#include "slots/presentation/SimpleSlotAnimationsProvider.h"

namespace velmora {

// Shows free spins like all others, with two differences: high wins are told in the bar below the
// reels, so that the ride goes on, and a win counts up plain before the multiplier strikes it.
// Other ways to show free spins derive from it.
class FreeSpinMultiplierFeatureAnimationProvider
    : public engine::Component,
      public IFreeSpinMultiplierFeatureGameAnimationProvider {
  ENGINE_TYPE(FreeSpinMultiplierFeatureAnimationProvider)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  Command GetSpinAnimation() override { return m_SlotAnimations->GetSpinAnimation(); }
  Command GetWinAnimation() override;
  Command GetFreeSpinIncreaseAnimation() override { return AnimationCommand::Empty(); }

 protected:
  engine::Ref<SimpleSlotAnimationsProvider> m_SlotAnimations;
  engine::Ref<ISlotContext> m_SlotContext;

 private:
  Command GetPrepareCommand(const SlotAnimationContext& context) const;
  Command GetPlainWinCommand(WinMultiplier multiplier) const;
  Command GetMultiplierCommand(const SlotAnimationContext& context, WinMultiplier multiplier) const;

  engine::Ref<engine::Label> m_MultiplierText;
  SimpleFullAnimationSetup m_MultiplierAnimation;  // without one all wins count up at once

  engine::Ref<FreeSpinMultiplierFeatureGameContext> m_Ride;
  engine::Ref<SimpleSlotHighWinAnimationProvider> m_HighWins;
  engine::Ref<WinStateSimpleSlotAnimationProvider> m_WinState;
};

}  // namespace velmora
