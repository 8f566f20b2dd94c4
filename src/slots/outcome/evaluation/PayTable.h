#pragma once

#include <algorithm>
#include <limits>
#include <vector>

#include "framework/core/WinMultiplier.h"
#include "slots/outcome/SymbolGrid.h"
#include "slots/outcome/SymbolType.h"

namespace velmora {

struct SlotGridRules;

// A slot's symbols as evaluating a grid needs them: what a count of them pays is one look-up.
class PayTable {
 public:
  struct Symbol {
    // Of so many symbols; ZERO: they don't pay.
    WinMultiplier Win(std::size_t count) const { return wins[std::min(count, wins.size() - 1)]; }
    // What so many wilds multiply a win by.
    WinMultiplier LineMultiplier(std::size_t count) const {
      return lineMultipliers[std::min(count, lineMultipliers.size() - 1)];
    }

    SymbolType type = SymbolType::None;
    bool isWild = false;
    bool isClassic = false;
    bool multipliesLines = false;   // a wild with a line multiplier other than 1
    bool multipliesItself = false;  // also where it is itself what pays
    int fewestToWin = std::numeric_limits<int>::max();
    std::vector<WinMultiplier> wins;             // by count
    std::vector<WinMultiplier> lineMultipliers;  // by count
  };

  explicit PayTable(const SlotGridRules& rules);

  // Throws std::out_of_range when the grid shows a symbol that the slot doesn't have: whoever looks
  // its symbols up afterwards need not check again.
  void CheckSymbols(const SymbolGrid& grid) const;

  // An empty cell is a symbol that is nothing and pays nothing.
  const Symbol& operator[](std::int32_t symbolIndex) const { return m_Symbols[symbolIndex + 1]; }
  int Count() const { return static_cast<int>(m_Symbols.size()) - 1; }

 private:
  std::vector<Symbol> m_Symbols;
};

}  // namespace velmora
