#pragma once

#include "slots/outcome/brain/BrainService.h"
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

// What so many spins of an archetype return, and the coins among them.
struct CollectingReturn {
  SlotStatistics wins;
  double coins = 0;  // in bets a spin
};
inline CollectingReturn SpinWithCoins(HeadlessSlot& slot, const BrainSettings& brain,
                                      std::int64_t count) {
  MultiRiskCollectingGameContext& city = *slot.city->game;
  slot.services->Get<BrainService>()->Debug_SetBrain(brain);
  const auto bet = static_cast<double>(slot.context->CurrentBet().Value);
  CollectingReturn result;
  for (std::int64_t i = 0; i < count; ++i) {
    slot.services->Get<BrainService>()->OnPrepareSpin();
    slot.slot->NewSpin();
    result.wins.Add(slot.context->CurrentSpin()->Result()->winMultiplier);
    slot.context->Win().ClearWin();
    if (!city.IsCollectingFull() && i + 1 < count) continue;
    result.coins += static_cast<double>(city.TotalValue().Value) / bet;
    city.ResetCollectedCount();
  }
  result.coins /= static_cast<double>(count);
  return result;
}

}  // namespace velmora
