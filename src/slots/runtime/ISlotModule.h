#pragma once

#include "framework/core/StateMachine.h"
#include "framework/services/DependencyManager.h"
#include "slots/runtime/ISlot.h"

namespace velmora {

using SlotStateMachine = StateMachine;

// A game within a slot, such as free spins or a gamble: states of its own between those of the
// slot.
class ISlotModule {
 public:
  virtual ~ISlotModule() = default;
  virtual void RegisterDependencies(IDependencyManager& manager) = 0;
  // Adds states and transitions. Those that the slot has are found with TryGetState.
  virtual void Setup(ISlot& slot, SlotStateMachine& machine) = 0;
  virtual void TearDown(ISlot& slot, SlotStateMachine& machine) = 0;
};

}  // namespace velmora
