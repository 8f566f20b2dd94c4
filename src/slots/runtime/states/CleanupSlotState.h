#pragma once

#include "services/ChannelId.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

// The player leaves: nothing follows.
class CleanupSlotState final : public SlotState {
 public:
  explicit CleanupSlotState(ISlot& slot) : SlotState(slot) {}

 private:
  void Enter() override { Messages().Publish(ChannelId::ON_SLOT_LEFT); }
};

}  // namespace velmora
