#pragma once

#include "slots/features/ladder/ProgressiveMultiplierFeatureGameWidgetController.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"
#include "slots/reels/SlotAnimator.h"

namespace velmora {

// Moves the ladder on the screen as the slot's sequence of multipliers does: with each spin, and
// when more of it can be reached. It shows all the time or only during a ride.
class WinMultiplierSequenceAnimationComponent final
    : public engine::Component,
      public ISlotAnimatorComponent,
      public IInitializeWithContextAsync<ISlotContext> {
  ENGINE_TYPE(WinMultiplierSequenceAnimationComponent)
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  bool ShouldPlay(const SlotAnimationContext& context) const override;
  Command GetAnimationTask(const SlotAnimationContext& context) override;

  // For a ride: at its start, at its end, and when it got longer.
  Command GetActivationAnimation();
  Command GetDeactivationAnimation();
  Command GetFreeSpinIncreaseAnimation();

 private:
  Command GetSpinAnimation();
  Command GetIdleAnimation();
  engine::Task<> OnSpin();
  engine::Task<> Deactivate();
  void ResetLadder(bool writeToRow);
  void OnUnlocked(int count);
  std::vector<WinMultiplier> GetUnlockedMultipliers() const;

  ProgressiveMultiplierFeatureGameWidgetController m_FeatureWidgetController;
  bool m_ItemsSlideEnabled = false;  // else the highlight walks along the row
  bool m_VisibleOnEnable = false;
  bool m_MultipliersShiftBackTriggerByIndex = false;  // the window moves on from this place in it
  int m_MultipliersShiftBackTriggerIndex = 0;
  bool m_MultipliersShiftBackRequested = false;
  engine::Ref<WinMultiplierSequenceProvider> m_WinMultiplierSequenceProvider;
};

}  // namespace velmora
