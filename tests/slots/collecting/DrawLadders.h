#pragma once

#include "slots/outcome/SlotSimulation.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {

// What so many games in the city make of the glass, one after another while the houses grow, for a
// player who takes the coins after so many rows.
inline SlotStatistics DrawLadders(HeadlessSlot& slot, int rows, std::int64_t count) {
  MultiRiskCollectingGameContext& city = *slot.city->game;
  city.Data->ClearAllCollectedItemCounts();
  SlotStatistics statistics;
  while (count-- > 0) {
    city.PrepareGameDataAndRide();
    while (city.CurrentTierIndex() + 1 < rows && city.TotalWinMultiplier().IsWin()) city.Risk();
    statistics.Add(city.TotalWinMultiplier());
    city.FinishCurrentCollectingGame();
  }
  return statistics;
}

}  // namespace velmora
