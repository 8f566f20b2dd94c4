#pragma once

#include "slots/outcome/evaluation/PayTable.h"
#include "slots/outcome/SpinResult.h"

namespace velmora {

class SlotSettings;

// What one symbol pays on a grid that it has flooded: on each pay line all of its cells count,
// wherever they lie, and no wild stands in for it. Works on any thread.
class WinLinesSymbolsOccurenceProcessor {
 public:
  // Throws std::runtime_error when the slot has no pay lines.
  explicit WinLinesSymbolsOccurenceProcessor(const SlotSettings& settings);

  std::shared_ptr<SpinResult> ProcessWinnings(std::shared_ptr<SymbolGrid> grid,
                                              std::int32_t symbol) const;
  // The same when it fills these reels, bit 0 the first, and stands nowhere else.
  WinMultiplier GetWin(std::uint32_t reels, std::int32_t symbol) const;
  int FewestToWin(std::int32_t symbol) const { return m_PayTable[symbol].fewestToWin; }

 private:
  struct Line {
    SymbolCoordinatesSet cells;
    std::uint32_t reels = 0;  // that it crosses
  };
  PayTable m_PayTable;
  std::vector<Line> m_Lines;
};

}  // namespace velmora
