#pragma once

#include "slots/runtime/states/SlotState.h"

namespace velmora {

class ISlotExceptionsHandler {
 public:
  virtual ~ISlotExceptionsHandler() = default;
  virtual void ProcessExceptions() = 0;
};

// Where the slot goes when something has failed. What fails meanwhile is handled here too; idle
// follows when nothing is left.
class ProcessExceptionsState final : public SlotState {
 public:
  ProcessExceptionsState(ISlot& slot, ISlotExceptionsHandler& handler)
      : SlotState(slot), m_Handler(handler) {}

  void OnUpdate(float) override { m_Handler->ProcessExceptions(); }

 private:
  void Enter() override {}

  engine::Ref<ISlotExceptionsHandler> m_Handler;
};

}  // namespace velmora
