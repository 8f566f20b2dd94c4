#include "slots/outcome/evaluation/PayTable.h"

#include <fmt/format.h>

#include <stdexcept>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

PayTable::PayTable(const SlotGridRules& rules) : m_Symbols(1) {
  m_Symbols[0].wins.resize(1);
  m_Symbols[0].lineMultipliers = {WinMultiplier::ONE};
  for (const auto& symbol : rules.symbols) {
    Symbol& entry = m_Symbols.emplace_back();
    entry.type = symbol->SymbolType;
    entry.isWild = Is(entry.type, SymbolType::Wild);
    entry.isClassic = Is(entry.type, SymbolType::Classic);
    entry.multipliesItself = symbol->WildMultiplySelfClassicWinOccurence;
    for (const SymbolOccurence& row : symbol->Occurences) {
      if (entry.isWild && row.WinLineMultiplier != WinMultiplier::ONE) entry.multipliesLines = true;
    }
    for (int count = 0; count <= rules.CellCount(); ++count) {
      entry.wins.push_back(symbol->GetBestWinOccurenceWin(count));
      if (entry.wins.back().IsWin()) entry.fewestToWin = std::min(entry.fewestToWin, count);
      const auto* row = symbol->GetBestWildWinLineMultiplierOccurence(count);
      entry.lineMultipliers.push_back(count > 0 && row ? row->WinLineMultiplier
                                                       : WinMultiplier::ONE);
    }
  }
}

void PayTable::CheckSymbols(const SymbolGrid& grid) const {
  std::int32_t lowest = 0, highest = 0;
  for (const std::int32_t symbol : grid.Symbols()) {
    lowest = std::min(lowest, symbol);
    highest = std::max(highest, symbol);
  }
  if (lowest >= SymbolGrid::EMPTY_SYMBOL && highest < Count()) return;
  throw std::out_of_range(fmt::format("a grid shows symbol {}, the slot has {} symbols",
                                      highest < Count() ? lowest : highest, Count()));
}

}  // namespace velmora
