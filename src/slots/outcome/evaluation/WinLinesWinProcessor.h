#pragma once

#include "engine/object/Object.h"
#include "slots/outcome/evaluation/PayTable.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/Recycler.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Evaluates grids of slots with pay lines: scatters pay anywhere on the grid, other symbols in a
// run along a line. Wilds stand in for the symbols of a run and may multiply it.
class WinLinesWinProcessor final : public engine::Object, public IWinProcessor {
 public:
  WinLinesWinProcessor(const SlotGridRules& rules, const WinLinesProcessorSettings& settings);

  std::shared_ptr<SpinResult> ProcessWinnings(std::shared_ptr<SymbolGrid> grid) override;

 private:
  struct Line {
    std::vector<std::int32_t> rows;
    std::vector<std::int32_t> places;  // of its cells in the grid's symbols
    SymbolCoordinatesSet cells;
  };
  // The best win from one place of a line on.
  struct Run {
    std::int32_t symbol = SymbolGrid::EMPTY_SYMBOL;
    WinMultiplier baseWin;
    WinMultiplier lineMultiplier = WinMultiplier::ONE;
    int count = 0;
    int lastNonWild = 0;
  };

  void AddScatterWins(SpinResult& result) const;
  bool CanWinFromStart(const std::int32_t* symbols, const Line& line) const;
  void AddLineWins(SpinResult& result, const Line& line);
  void AddWin(SpinResult& result, const Line& line, const Run& run, int start) const;
  Run EvaluateRun(int start, int wildsBefore) const;
  WinMultiplier WildMultiplier(std::int32_t winningSymbol, int start, int count) const;

  int m_Width;
  int m_Height;
  PayTable m_PayTable;
  // How many of each symbol pay at least; 0 for wilds, which count for any. The first entry is the
  // empty cell's.
  std::vector<int> m_FewestToWin;
  WinEvaluationStyle m_EvalStyle;
  std::vector<Line> m_Lines;
  std::vector<std::int32_t> m_ScatterSymbols;
  std::vector<std::int32_t> m_WildMultiplierSymbols;
  std::vector<std::int32_t> m_Symbols;  // of the line under evaluation
  Recycler<SpinResult> m_Results;
};

}  // namespace velmora
