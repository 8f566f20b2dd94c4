#pragma once

#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/ISlotModule.h"

namespace velmora {

// Puts the states of free spins into the slot's graph, with what the ways between them ask.
struct RideWays {
  SlotStateMachine& machine;
  const FreeSpinsFeatureGameContext& ride;

  bool IsOn() const { return ride.GameActive(); }
  // The last spin has brought the ride, or more of it.
  bool IsBrought() const { return ride.ShouldTrigger(); }
  bool IsOver() const { return IsOn() && !ride.HasSpins() && !IsBrought(); }

  // Before all ways that the state has already.
  void Add(const auto& from, const auto& to, auto condition) const {
    machine.AddTransition(from, to, std::move(condition), SlotStateMachine::Place::First);
  }
  void AddNext(const auto& from, const auto& to) const {
    Add(from, to, [&from = *from] { return from.Finished(); });
  }
};

}  // namespace velmora
