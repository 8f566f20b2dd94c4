#pragma once

#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Shows what the spin has won. A tap cuts that short, unless it is a high win.
class ProcessWinSlotState : public SlotState {
 public:
  // A skipped win may lead straight into the next spin.
  ProcessWinSlotState(ISlot& slot, bool autoSpinAfterSkip)
      : SlotState(slot), m_AutoSpinAfterSkip(autoSpinAfterSkip) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Finished() const { return m_Finished; }
  bool BackActionRequested() const { return m_BackActionRequested; }
  bool ForceCompleted() const { return m_ForceCompleted; }

 protected:
  void Enter() override;
  void Exit() override { ShowSpinHandleReady(); }
  virtual engine::Task<> ProcessWin();
  virtual std::shared_ptr<AnimationCommand> GetWinAnimationCommand() {
    return m_AnimationProvider->GetWinAnimation();
  }
  // High wins have a screen of their own, which takes the taps; but not before a feature game.
  virtual bool IsSkippable() const;

  bool m_Finished = false;

 private:
  void OnInterruptWithAutoSpin();
  void OnBackInterrupt();
  void OnAutoSpin(bool on);

  bool m_AutoSpinAfterSkip;
  bool m_BackActionRequested = false;
  bool m_ForceCompleted = false;
};

}  // namespace velmora
