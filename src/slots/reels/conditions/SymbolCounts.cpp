/*
 * Counts the symbols of a type on the current spin's grid, over the whole grid or just over the
 * reels that have reached a phase. Both ways add up the count of single reels, and that function
 * makes the checks for a missing grid, a reel out of range and empty cells.
 */
#include "slots/reels/conditions/SymbolCounts.h"

#include <algorithm>

#include "slots/outcome/SlotSettings.h"

namespace velmora {

const SymbolGrid* CurrentGrid(const SlotAnimationContext& context) {
  const ISpinData* spin = context.slotContext->CurrentSpin();
  return spin ? spin->Result()->grid.get() : nullptr;
}

int GetSymbolTypeOccurrenceCountInReel(const SlotAnimationContext& context, int reel,
                                       SymbolType type) {
  const SymbolGrid* grid = CurrentGrid(context);
  if (!grid || reel < 0 || reel >= grid->Width()) return 0;
  const auto& symbols = *context.slotContext->GetSlotSettings().Symbols;
  return static_cast<int>(std::ranges::count_if(grid->Cylinder(reel), [&](std::int32_t symbol) {
    // EMPTY_SYMBOL has to be ruled out before the value serves as an index into symbols.
    return symbol != SymbolGrid::EMPTY_SYMBOL && Is(symbols[symbol].SymbolType, type);
  }));
}

int GetSymbolTypeOccurenceCount(const SlotAnimationContext& context, SymbolType type) {
  const SymbolGrid* grid = CurrentGrid(context);
  int count = 0;
  for (int reel = 0; grid && reel < grid->Width(); ++reel) {
    count += GetSymbolTypeOccurrenceCountInReel(context, reel, type);
  }
  return count;
}

int GetSymbolTypeOccurenceCountAtPhase(const SlotAnimationContext& context, SymbolType type,
                                       SpinPhase phase) {
  int count = 0;
  int reel = 0;
  // A tracker's position is its reel number. One beyond the grid's width adds 0.
  for (const ReelSpinPhasesTracker& tracker : context.reelsSpinPhaseTrackers) {
    if (tracker.HasEntered(phase)) count += GetSymbolTypeOccurrenceCountInReel(context, reel, type);
    ++reel;
  }
  return count;
}

}  // namespace velmora
