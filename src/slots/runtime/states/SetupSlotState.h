#pragma once

#include "slots/outcome/SlotComponents.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Fills the reels with any symbols that win nothing: nobody would pay for them.
class SetupSlotState final : public SlotState {
 public:
  SetupSlotState(ISlot& slot, engine::Ref<ISlotPrototypeProvider> prototypes)
      : SlotState(slot), m_Prototypes(prototypes) {}

 private:
  void Enter() override;

  engine::Ref<ISlotPrototypeProvider> m_Prototypes;
};

}  // namespace velmora
