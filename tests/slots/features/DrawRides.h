#pragma once

#include "slots/features/FeatureSlotModule.h"
#include "slots/outcome/SlotSimulation.h"
#include "slots/runtime/HeadlessSlot.h"

// What a slot wins, measured without playing it: from the spin on that brings a ride, turns of a
// wheel or further steps of a ladder, the slot owes all of that.
namespace velmora {

enum class RideStart { Any, Lost };

// Frees what many spins have left behind, now and then.
inline void TidyUp(std::int64_t spins) {
  if (spins % 1000 != 0) return;
  engine::FinishPoolWork();
  engine::Frames().Step(0);
}

// The next spin's win with what it brings, which is then dropped.
inline WinMultiplier DrawSpin(HeadlessSlot& slot) {
  slot.slot->NewSpin();
  IWinData& win = slot.context->Win();
  const CurrencyValue bet = slot.context->CurrentSpin()->Bet();
  const WinMultiplier total = slot.context->CurrentSpin()->Result()->TotalWinMultiplier() +
                              WinMultiplier{100 * win.ComingWin().baseValue.Value / bet.Value};
  if (!slot.slot->CanRegisterSpinResultProvider()) {
    const auto module = slot.services->Get<FeatureSlotModule>();
    if (module) module->Context()->Deactivate();
    while (!slot.slot->CanRegisterSpinResultProvider()) slot.slot->NewSpin();  // the ladder's steps
  }
  win.SetComingWin({});
  win.ClearWin();
  return total;
}

inline SlotStatistics DrawSpins(HeadlessSlot& slot, std::int64_t count) {
  SlotStatistics statistics;
  for (; count > 0; --count) {
    statistics.Add(DrawSpin(slot));
    TidyUp(count);
  }
  return statistics;
}

// So many rides of a slot's feature game, whatever kind they are, each with the spin that brings
// it; that may be one that would lose without.
inline SlotStatistics DrawRides(HeadlessSlot& slot, std::int64_t count, RideStart start) {
  FeatureSlotModule& module = *slot.services->Get<FeatureSlotModule>();
  SlotStatistics statistics;
  for (; count > 0; --count) {
    slot.services->Get<BrainService>()->OnPrepareSpin();
    if (start == RideStart::Lost) slot.slot->Activate(WinTypeMultiplier());
    module.StartFeatureGame();
    statistics.Add(DrawSpin(slot));
    TidyUp(count);
  }
  return statistics;
}

}  // namespace velmora
