#pragma once

#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Shows the reels spinning onto the result. A tap hurries them.
class SpinSlotState : public SlotState {
 public:
  explicit SpinSlotState(ISlot& slot) : SlotState(slot) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Finished() const { return m_Finished; }

 protected:
  void Enter() override;
  virtual engine::Task<> StartSpin();
  virtual std::shared_ptr<AnimationCommand> GetSpinAnimation() {
    return m_AnimationProvider->GetSpinAnimation();
  }

  bool m_Finished = false;

 private:
  void OnInterrupt();

  int m_CompleteDelay = 0;  // milliseconds after the animation
  std::shared_ptr<IAnimationTask> m_AnimationTask;
};

}  // namespace velmora
