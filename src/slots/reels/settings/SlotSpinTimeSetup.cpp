/*
 * Registers the fields for when reels start and stop, from the waits and orders up to the setup
 * that holds them all. Its one piece of logic checks that a custom order fits the number of reels.
 */
#include "slots/reels/settings/SlotSpinTimeSetup.h"

#include <algorithm>

namespace velmora {

void SlotSpinStopTimeOutSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("StandardTimeOut", StandardTimeOut);
  fields.Add("ForceCompleteEnabled", ForceCompleteEnabled);
  fields.Add("ForceCompleteTimeOut", ForceCompleteTimeOut);
  fields.Add("ResetForceComplete", ResetForceComplete);
}

void SlotSpinTimeStopModifier::DescribeTo(engine::Fields& fields) {
  fields.Add("Condition", Condition);
  fields.Add("TimeOuts", TimeOuts);
}

void ReelOrderIndices::DescribeTo(engine::Fields& fields) {
  fields.Add("OrderIndices", OrderIndices);
  fields.Add("RandomizeOrder", RandomizeOrder);
  fields.Add("PrioritizeReelWithSymbol", PrioritizeReelWithSymbol);
  fields.Add("Condition", Condition);
  fields.Add("SymbolType", SymbolType);
}

void SlotReelsOrderSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("ReversedOrder", ReversedOrder);
  fields.Add("RandomizeOrder", RandomizeOrder);
  fields.Add("CustomOrder", CustomOrder);
  fields.Add("ReelsOrderIndices", ReelsOrderIndices);
}

bool SlotReelsOrderSetup::IsComplete(int reelsCount) const {
  // ReelsOrderIndices plays no part without a custom order, so whatever it holds is accepted.
  if (!CustomOrder) return true;
  std::vector<std::int32_t> reels;
  for (const ReelOrderIndices& entry : ReelsOrderIndices) {
    reels.insert(reels.end(), entry.OrderIndices.begin(), entry.OrderIndices.end());
  }
  // Sorting a joined copy leaves the groups' own order alone. A complete list then reads 0, 1, 2
  // and so on: for 3 reels, {2, 0} and {1} pass, while {0, 0, 1} fails at position 1.
  std::ranges::sort(reels);
  // Also keeps the loop below within the list.
  if (std::ssize(reels) != reelsCount) return false;
  for (int i = 0; i < reelsCount; ++i) {
    if (reels[i] != i) return false;
  }
  return true;
}

void SlotSpinTimeSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("InitialDelay", InitialDelay);
  fields.Add("Duration", Duration);
  fields.Add("StandardSpinStopTimeOut", StandardSpinStopTimeOut);
  fields.Add("SpinStopTimeModifiers", SpinStopTimeModifiers);
  fields.Add("ReelsStartOrder", ReelsStartOrder);
  fields.Add("ReelsStopOrder", ReelsStopOrder);
}

}  // namespace velmora
