#include "slots/flooding/WinLinesSymbolsOccurenceProcessor.h"

#include <bit>

#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

WinLinesSymbolsOccurenceProcessor::WinLinesSymbolsOccurenceProcessor(const SlotSettings& settings)
    : m_PayTable(settings.GridRules()) {
  const auto* lines = settings.Components->GetSettings<WinLinesProcessorSettings>();
  if (!lines || lines->WinLines.empty()) {
    throw std::runtime_error("WinLinesProcessorSettings not found in slot settings: " +
                             settings.GetName());
  }
  for (const WinLineConfig& line : lines->WinLines) {
    m_Lines.push_back({line.GetSymbolCoordinates(), (1u << line.CylinderIndexes.size()) - 1});
  }
}

std::shared_ptr<SpinResult> WinLinesSymbolsOccurenceProcessor::ProcessWinnings(
    std::shared_ptr<SymbolGrid> grid, std::int32_t symbol) const {
  const auto result = std::make_shared<SpinResult>(std::move(grid));
  for (const Line& line : m_Lines) {
    SymbolCoordinatesSet cells;
    for (const SymbolCoordinates cell : line.cells) {
      if (result->grid->GetSymbol(cell) == symbol) cells.Add(cell);
    }
    const WinMultiplier win = m_PayTable[symbol].Win(cells.size());
    if (!win.IsWin()) continue;
    result->winDefinitions.push_back({.basicWin = win,
                                      .winningSymbols = cells,
                                      .winDefinitionPattern = line.cells,
                                      .winType = SymbolType::Classic});
    result->winMultiplier += win;
  }
  return result;
}

WinMultiplier WinLinesSymbolsOccurenceProcessor::GetWin(std::uint32_t reels,
                                                        std::int32_t symbol) const {
  WinMultiplier total;
  for (const Line& line : m_Lines) {
    total += m_PayTable[symbol].Win(std::popcount(line.reels & reels));
  }
  return total;
}

}  // namespace velmora
