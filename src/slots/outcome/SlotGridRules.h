#pragma once

#include <vector>

namespace velmora {

class SlotSymbolSettings;

// What grids of a slot are made of and evaluated by: their size and the slot's symbols, which live
// as long as the settings.
struct SlotGridRules {
  int width = 0;
  int height = 0;
  std::vector<const SlotSymbolSettings*> symbols;  // by their index

  int CellCount() const { return width * height; }
  int SymbolCount() const { return static_cast<int>(symbols.size()); }
};

}  // namespace velmora
