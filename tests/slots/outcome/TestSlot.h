#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SymbolGrid.h"

namespace velmora {

// A slot whose symbols have letters for names, and grids written with them.
class TestSlot {
 public:
  TestSlot(int width, int height) : rules{width, height, {}} {}

  // {count, win} rows; the wild rows also have a line multiplier.
  SlotSymbolSettings& Add(std::string name, SymbolType type,
                          std::vector<SymbolOccurence> rows = {}) {
    auto symbol = engine::Make<SlotSymbolSettings>();
    symbol->Name = std::move(name);
    symbol->SymbolType = type;
    symbol->SymbolIndex = rules.SymbolCount();
    symbol->Occurences = std::move(rows);
    rules.symbols.push_back(symbol.get());
    m_Symbols.push_back(symbol);
    return *symbol;
  }

  // Rows from the highest down, separated by blanks; "." is an empty cell.
  std::shared_ptr<SymbolGrid> Grid(std::string_view rows) const {
    auto grid = std::make_shared<SymbolGrid>(rules.width, rules.height);
    SymbolCoordinates cell{0, rules.height - 1};
    for (const char letter : rows) {
      if (letter == ' ') {
        cell = {0, cell.Y - 1};
        continue;
      }
      for (const auto* symbol : rules.symbols) {
        if (symbol->Name[0] == letter) grid->SetSymbol(cell, symbol->SymbolIndex);
      }
      ++cell.X;
    }
    return grid;
  }

  SlotGridRules rules;

 private:
  std::vector<std::shared_ptr<SlotSymbolSettings>> m_Symbols;
};

}  // namespace velmora
