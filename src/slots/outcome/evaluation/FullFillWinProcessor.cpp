#include "slots/outcome/evaluation/FullFillWinProcessor.h"

#include "framework/random/ListExtensions.h"

namespace velmora {

FullFillWinProcessor::FullFillWinProcessor(const SlotGridRules& rules) : m_PayTable(rules) {
  for (int symbol = 0; symbol < m_PayTable.Count(); ++symbol) {
    if (m_PayTable[symbol].isWild) m_Wilds.push_back(symbol);
  }
  m_WildCounts.resize(m_Wilds.size());
}

std::shared_ptr<SpinResult> FullFillWinProcessor::ProcessWinnings(
    std::shared_ptr<SymbolGrid> grid) {
  m_PayTable.CheckSymbols(*grid);
  auto result = m_Results.Take();
  result->Reset(std::move(grid));
  SearchPaths(*result, 0, SymbolGrid::EMPTY_SYMBOL);
  return result;
}

// Extends the path by every cell of the cylinder that fits it; false when none does, and the path
// ends before this cylinder. The path has no symbol while it holds only wilds.
bool FullFillWinProcessor::SearchPaths(SpinResult& result, int cylinder, std::int32_t pathSymbol) {
  if (cylinder >= result.grid->Width()) return false;
  bool goesOn = false;
  for (int row = result.grid->Height() - 1; row >= 0; --row) {
    const std::int32_t symbol = result.grid->GetSymbol({cylinder, row});
    if (symbol == SymbolGrid::EMPTY_SYMBOL) continue;
    const int wild = m_PayTable[symbol].isWild ? IndexOf(m_Wilds, symbol) : -1;
    const bool pathIsOpen = pathSymbol == SymbolGrid::EMPTY_SYMBOL;
    if (wild < 0 && !pathIsOpen && symbol != pathSymbol) continue;
    goesOn = true;

    m_Path.push_back({cylinder, row});
    if (wild >= 0) ++m_WildCounts[wild];
    const std::int32_t nextSymbol = wild < 0 && pathIsOpen ? symbol : pathSymbol;
    if (!SearchPaths(result, cylinder + 1, nextSymbol)) PayPath(result, nextSymbol);
    if (wild >= 0) --m_WildCounts[wild];
    m_Path.pop_back();
  }
  return goesOn;
}

void FullFillWinProcessor::PayPath(SpinResult& result, std::int32_t pathSymbol) const {
  if (pathSymbol != SymbolGrid::EMPTY_SYMBOL) return AddWin(result, pathSymbol);
  for (const std::int32_t wild : m_Wilds) AddWin(result, wild);
}

void FullFillWinProcessor::AddWin(SpinResult& result, std::int32_t symbol) const {
  const WinMultiplier win = m_PayTable[symbol].Win(m_Path.size());
  if (!m_PayTable[symbol].isClassic || !win.IsWin()) return;
  WinDefinition& definition = result.winDefinitions.emplace_back();
  definition.winType = SymbolType::Classic;
  definition.basicWin = win;
  for (const SymbolCoordinates cell : m_Path) definition.winningSymbols.Add(cell);
  definition.winDefinitionPattern = definition.winningSymbols;
  for (std::size_t i = 0; i < m_Wilds.size(); ++i) {
    if (m_Wilds[i] == symbol) continue;
    definition.winModificator =
        definition.winModificator * m_PayTable[m_Wilds[i]].LineMultiplier(m_WildCounts[i]);
  }
  result.winMultiplier += definition.TotalWin();
}

}  // namespace velmora
