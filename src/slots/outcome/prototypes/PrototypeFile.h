#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/core/WinMultiplier.h"
#include "slots/outcome/SymbolGrid.h"

namespace velmora {

// A slot's stored grids by the win that they pay, as read from its "SlotPrototypes.json":
//
//   {"m_WinPrototypes":[{"BetWin":{"Percent":0},
//                        "Prototypes":[{"Cylinders":[{"SymbolsIDs":[4,0,7]}, ...]}, ...]}, ...]}
//
// The grids lie one behind the other as bare symbol numbers.
class PrototypeFile {
 public:
  PrototypeFile(int width, int height) : m_Width(width), m_Height(height) {}

  // What the grids must fit.
  struct SlotShape {
    int width;
    int height;
    int symbolCount;
  };

  // Throws std::runtime_error that names the file, the field and the fault: a grid of another size
  // than the slot's, a symbol that the slot doesn't have, a win listed twice or without grids, no
  // losing grids.
  static PrototypeFile Read(std::string json, const std::string& fileName, SlotShape slot);

  // In the order of the file.
  const std::vector<WinMultiplier>& Wins() const { return m_Wins; }
  std::size_t GridCount(std::size_t win) const { return m_Ends[win + 1] - m_Ends[win]; }
  void CopyGrid(std::size_t win, std::size_t index, SymbolGrid& grid) const;

  // Adds a win with its grids, one behind the other.
  void Add(WinMultiplier win, std::span<const std::int16_t> symbols);
  std::string ToJson() const;

 private:
  std::size_t GridSize() const { return static_cast<std::size_t>(m_Width) * m_Height; }

  int m_Width;
  int m_Height;
  std::vector<WinMultiplier> m_Wins;
  std::vector<std::size_t> m_Ends = {0};  // where the grids of each win end, after a leading 0
  std::vector<std::int16_t> m_Symbols;
};

}  // namespace velmora
