#pragma once

#include "framework/random/IRandom.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

class SlotSettings;
class SymbolFloodingFeatureGameSettings;

// Puts the symbols on grids that bring a ride, or another run of it. Works on any thread.
class FloodingTriggers {
 public:
  FloodingTriggers(const SymbolFloodingFeatureGameSettings& settings, const SlotSettings& slot);

  // A copy of the grid that shows so many, or else the fewest that do, one on a reel. It hardly
  // pays more than its share of `finalWin`; null when no such grid was found. Winning cells and
  // those of the protected symbols stay.
  std::shared_ptr<SpinResult> TryCreate(IRandom& random, const SpinResult& source, int count,
                                        WinMultiplier finalWin, IWinProcessor& winProcessor,
                                        std::span<const std::int32_t> protectedSymbols = {}) const;

 private:
  SymbolCoordinatesSet GetFreeCells(const SpinResult& source,
                                    std::span<const std::int32_t> protectedSymbols) const;

  std::int32_t m_Symbol;
  int m_FewestCount;
  WinMultiplier m_FewestWin;  // what they pay themselves
};

}  // namespace velmora
