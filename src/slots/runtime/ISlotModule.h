#pragma once

#include "framework/core/StateMachine.h"
#include "framework/services/DependencyManager.h"
#include "slots/runtime/ISlot.h"

namespace velmora {

using SlotStateMachine = StateMachine;

// Adds a way before all that the state has already. It is that state's own, while the machine lets
// all states of one class share theirs: two games of a slot may have the same.
inline void AddWay(SlotStateMachine& machine, const std::shared_ptr<IState>& from,
                   std::shared_ptr<IState> to, std::function<bool()> condition) {
  const auto isOpen = [&machine, state = from.get(), condition = std::move(condition)] {
    return machine.CurrentState().get() == state && condition();
  };
  machine.AddTransition(from, std::move(to), isOpen, SlotStateMachine::Place::First);
}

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
