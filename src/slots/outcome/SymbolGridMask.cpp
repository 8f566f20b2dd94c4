#include "slots/outcome/SymbolGridMask.h"

#include <algorithm>

#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

void SymbolGridMask::DescribeTo(engine::Fields& fields) { fields.Add("Coords", m_Coords); }

void SymbolGridMask::OnRead() {
  m_Cells.Clear();
  for (const SymbolCoordinates cell : m_Coords) m_Cells.Add(cell);
}

bool SymbolGridMask::IsMatch(const SymbolGrid& grid, std::int32_t symbolID) const {
  return std::ranges::all_of(
      m_Cells, [&](SymbolCoordinates cell) { return grid.GetSymbol(cell) == symbolID; });
}

bool SymbolGridMask::IsMatch(const SymbolCoordinatesSet& pattern) const {
  return pattern.size() == m_Cells.size() &&
         std::ranges::all_of(m_Cells,
                             [&](SymbolCoordinates cell) { return pattern.Contains(cell); });
}

void SymbolGridMask::SetSymbol(SymbolGrid& grid, std::int32_t symbolID) const {
  for (const SymbolCoordinates cell : m_Cells) grid.SetSymbol(cell, symbolID);
}

void SymbolGridMask::EnsureExistingWinDefinition(SpinResult& result,
                                                 const SlotSymbolSettings& featureSymbol) const {
  const bool exists = std::ranges::any_of(result.winDefinitions, [this](const WinDefinition& win) {
    return IsMatch(win.winDefinitionPattern);
  });
  if (exists) return;
  WinDefinition& win = result.winDefinitions.emplace_back();
  win.winType = featureSymbol.SymbolType;
  win.winningSymbols = m_Cells;
  win.winDefinitionPattern = m_Cells;
}

}  // namespace velmora
