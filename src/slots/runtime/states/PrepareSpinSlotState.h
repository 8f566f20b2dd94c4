#pragma once

#include "slots/outcome/brain/BrainService.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Decides the spin.
class PrepareSpinSlotState : public SlotState {
 public:
  explicit PrepareSpinSlotState(ISlot& slot) : SlotState(slot) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

 protected:
  // For feature games, once the spin is known.
  virtual void OnPrepareSpin() {}

 private:
  void Enter() override;

  engine::Ref<BrainService> m_BrainService;
};

}  // namespace velmora
