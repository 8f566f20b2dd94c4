#pragma once

#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Begins the slot's entrance, for which nobody waits: it plays on while the slot is idle, and the
// first spin cuts it short.
class IntroSlotState final : public SlotState {
 public:
  explicit IntroSlotState(ISlot& slot) : SlotState(slot) {}

 private:
  void Enter() override {
    Run(Play(m_AnimationProvider->GetSlotEnterAnimationCommand())->WaitForComplete());
  }
};

}  // namespace velmora
