#pragma once

#include <any>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "slots/outcome/SymbolCoordinates.h"

namespace velmora {

// The symbols that a spin shows, cylinder by cylinder (reel by reel), each from its lowest visible
// row up. A symbol is its index in the slot's symbol collection. Cells outside the grid read as
// empty and can't be set.
//
// A cell may carry data for a feature game, such as the value of a coin symbol.
class SymbolGrid {
 public:
  static constexpr std::int32_t EMPTY_SYMBOL = -1;

  SymbolGrid() = default;
  SymbolGrid(int width, int height, bool includeSymbolData = false) {
    InitSize(width, height, includeSymbolData);
  }
  virtual ~SymbolGrid() = default;

  // All cells empty.
  void InitSize(int width, int height, bool includeSymbolData = false);
  // A grid of the given size over stored symbols: cylinder 0 first, each from row 0.
  void Assign(int width, int height, std::span<const std::int16_t> symbols);

  int Width() const { return m_Width; }
  int Height() const { return m_Height; }
  std::span<const std::int32_t> Symbols() const { return m_Symbols; }
  std::span<const std::int32_t> Cylinder(int x) const {
    return Symbols().subspan(static_cast<std::size_t>(x) * m_Height, m_Height);
  }

  std::int32_t GetSymbol(SymbolCoordinates cell) const {
    return Has(cell) ? m_Symbols[IndexOf(cell)] : EMPTY_SYMBOL;
  }
  bool SetSymbol(SymbolCoordinates cell, std::int32_t symbolID);

  // Empty when the cell has none.
  std::any GetSymbolData(SymbolCoordinates cell) const;
  // False outside the grid, and in one that was made without symbol data.
  bool SetSymbolData(SymbolCoordinates cell, std::any data);

  SymbolCoordinatesSet GetSymbolCoordinates(std::int32_t symbolID) const;
  SymbolCoordinatesSet GetAllSymbolCoordinates() const;

  // The same symbols without their data.
  std::shared_ptr<SymbolGrid> Clone() const;

  std::string ToText() const;  // the highest row first: "1 | _ | 3\n" ...

  // Symbol data doesn't count.
  friend bool operator==(const SymbolGrid& a, const SymbolGrid& b) {
    return a.m_Width == b.m_Width && a.m_Height == b.m_Height && a.m_Symbols == b.m_Symbols;
  }

 private:
  bool Has(SymbolCoordinates cell) const {
    return cell.X >= 0 && cell.X < m_Width && cell.Y >= 0 && cell.Y < m_Height;
  }
  std::size_t IndexOf(SymbolCoordinates cell) const {
    return static_cast<std::size_t>(cell.X) * m_Height + cell.Y;
  }

  int m_Width = 0;
  int m_Height = 0;
  std::vector<std::int32_t> m_Symbols;
  std::vector<std::any> m_Data;
};

}  // namespace velmora
