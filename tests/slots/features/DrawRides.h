#pragma once

#include "engine/task/ThreadPool.h"
#include "engine/time/FrameLoop.h"
#include "slots/collecting/ISlotCollectingModule.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/outcome/SlotSimulation.h"
#include "slots/runtime/HeadlessSlot.h"

// What a slot wins, measured without playing it: from the spin on that brings a ride, turns of a
// wheel or further steps of a ladder, the slot owes all of that.
namespace velmora {

enum class RideStart { Any, Lost };

// The next spin's win with what it brings, which is then dropped.
inline WinMultiplier DrawSpin(HeadlessSlot& slot) {
  slot.slot->NewSpin();
  const bool isOver = slot.slot->CanRegisterSpinResultProvider();
  const auto feature = isOver ? nullptr : slot.services->Get<FeatureSlotModule>();
  if (feature) {  // some rides are made on another thread
    engine::FinishPoolWork();
    engine::Frames().Step(0);
  }
  IWinData& win = slot.context->Win();
  const CurrencyValue bet = slot.context->CurrentSpin()->Bet();
  CurrencyValue coming = win.ComingWin().baseValue;
  if (const auto meter = slot.services->Get<ISlotCollectingModule>()) {
    coming += meter->ModuleContext().TotalValue();  // what its coins are worth before their game
    meter->ModuleContext().ResetCollectedCount();
  }
  const WinMultiplier total = slot.context->CurrentSpin()->Result()->TotalWinMultiplier() +
                              WinMultiplier{100 * coming.Value / bet.Value};
  if (feature) feature->Context()->Deactivate();
  while (!slot.slot->CanRegisterSpinResultProvider()) slot.slot->NewSpin();  // a ladder's steps
  win.SetComingWin({});
  win.ClearWin();
  return total;
}

inline SlotStatistics DrawSpins(HeadlessSlot& slot, std::int64_t count) {
  SlotStatistics statistics;
  while (count-- > 0) statistics.Add(DrawSpin(slot));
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
  }
  return statistics;
}

}  // namespace velmora
