#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "slots/outcome/SlotSettings.h"
#include "slots/outcome/SymbolGrid.h"

namespace velmora {

// A slot whose symbols have letters for names, and grids written with them.
class TestSlot {
 public:
  TestSlot(int width, int height) { settings.m_Size = {width, height}; }

  // {count, win} rows; the wild rows also have a line multiplier.
  SlotSymbolSettings& Add(std::string name, SymbolType type,
                          std::vector<SymbolOccurence> rows = {}) {
    auto symbol = engine::Make<SlotSymbolSettings>();
    symbol->Name = std::move(name);
    symbol->SymbolType = type;
    symbol->SymbolIndex = static_cast<int>(settings.m_Symbols.size());
    symbol->Occurences = std::move(rows);
    settings.m_Symbols.push_back(symbol);
    return *symbol;
  }

  // Rows from the highest down, separated by blanks; "." is an empty cell.
  std::shared_ptr<SymbolGrid> Grid(std::string_view rows) const {
    const auto size = settings.SlotSize();
    auto grid = std::make_shared<SymbolGrid>(size.x, size.y);
    SymbolCoordinates cell{0, size.y - 1};
    for (const char letter : rows) {
      if (letter == ' ') {
        cell = {0, cell.Y - 1};
        continue;
      }
      for (const auto& symbol : settings.Symbols()) {
        if (symbol->Name[0] == letter) grid->SetSymbol(cell, symbol->SymbolIndex);
      }
      ++cell.X;
    }
    return grid;
  }

  SlotSettings settings;
};

}  // namespace velmora
