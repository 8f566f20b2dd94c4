#pragma once

#include "engine/task/ThreadPool.h"
#include "engine/time/FrameLoop.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/outcome/SlotSimulation.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {

enum class RideStart { Any, Lost };

// What so many rides of a slot's feature game win, whatever kind they are, each with the spin that
// brings it; that may be one that would lose without. None is played: the slot owes the whole ride
// from that spin on.
inline SlotStatistics DrawRides(HeadlessSlot& slot, std::int64_t count, RideStart start) {
  FeatureSlotModule& module = *slot.services->Get<FeatureSlotModule>();
  IWinData& win = slot.context->Win();
  SlotStatistics statistics;
  for (; count > 0; --count) {
    slot.services->Get<BrainService>()->OnPrepareSpin();
    if (start == RideStart::Lost) slot.slot->Activate(WinTypeMultiplier());
    module.StartFeatureGame();
    slot.slot->NewSpin();
    // Some are made on another thread.
    engine::FinishPoolWork();
    engine::Frames().Step(0);
    const CurrencyValue bet = CurrencyValue::Coins(100);
    statistics.Add(slot.context->CurrentSpin()->Result()->TotalWinMultiplier() +
                   WinMultiplier{module.Context()->ComingWin(bet).Value});
    win.SetComingWin({});
    win.ClearWin();
    module.Context()->Deactivate();
  }
  return statistics;
}

}  // namespace velmora
