#pragma once

#include "slots/reels/AnimationContexts.h"

// How often the grid of the current spin shows a symbol. Before the first spin there is none.
namespace velmora {

// Null before the first spin.
const SymbolGrid* CurrentGrid(const SlotAnimationContext& context);

// Symbols that have every flag of the type.
int GetSymbolTypeOccurrenceCountInReel(const SlotAnimationContext& context, int reel,
                                       SymbolType type);
int GetSymbolTypeOccurenceCount(const SlotAnimationContext& context, SymbolType type);
// Only in the reels that have entered the phase in this spin.
int GetSymbolTypeOccurenceCountAtPhase(const SlotAnimationContext& context, SymbolType type,
                                       SpinPhase phase);

}  // namespace velmora
