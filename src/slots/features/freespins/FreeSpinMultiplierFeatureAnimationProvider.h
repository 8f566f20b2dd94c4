#pragma once

#include "engine/scene/Component.h"
#include "slots/features/freespins/IFreeSpinMultiplierFeatureGameAnimationProvider.h"
#include "slots/presentation/SimpleSlotAnimationsProvider.h"

namespace velmora {

// Shows free spins like all others, but for high wins: they are told in the bar below the reels, so
// that the ride goes on. Other ways to show free spins derive from it.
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
  Command GetHighWinBarCommand() const;

  engine::Ref<SimpleSlotHighWinAnimationProvider> m_HighWins;
  engine::Ref<WinStateSimpleSlotAnimationProvider> m_WinState;
};

}  // namespace velmora
