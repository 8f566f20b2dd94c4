#pragma once

#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Fills the reels with any symbols.
class SetupSlotState final : public SlotState {
 public:
  explicit SetupSlotState(ISlot& slot) : SlotState(slot) {}

 private:
  void Enter() override;
};

}  // namespace velmora
