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

  void Add(const auto& from, const auto& to, auto condition) const {
    AddWay(machine, from, to, std::move(condition));
  }
  void AddNext(const auto& from, const auto& to) const {
    Add(from, to, [&from = *from] { return from.Finished(); });
  }

  // From the win of the spin that brings the ride. A tap on the way out skips that, and no more.
  void AddBeginning(const auto& slotWin, const auto& to) const {
    Add(slotWin, to, [*this, &win = *slotWin] {
      return IsBrought() && !IsOn() && (win.Finished() || win.BackActionRequested());
    });
  }

  // From a free spin's result to the next one, or to the end; for rides that tell each result in
  // one state, `win`.
  void AddFromResultOn(const auto& spinFinished, const auto& win, const auto& extension,
                       const auto& finish, const auto& claim, const auto& idle) const {
    Add(spinFinished, win,
        [*this, &spin = *spinFinished] { return IsOn() && (spin.Win() || spin.Lose()); });
    AddNext(win, idle);
    Add(win, extension, [*this, &win = *win] { return IsBrought() && win.Finished(); });
    Add(win, finish, [*this, &win = *win] { return IsOver() && win.Finished(); });
    AddNext(extension, idle);
    AddNext(finish, claim);
    AddNext(claim, idle);
  }
};

}  // namespace velmora
