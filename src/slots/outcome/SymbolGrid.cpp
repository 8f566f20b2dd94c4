#include "slots/outcome/SymbolGrid.h"

namespace velmora {

void SymbolGrid::InitSize(int width, int height, bool includeSymbolData) {
  m_Width = width;
  m_Height = height;
  const std::size_t count = static_cast<std::size_t>(width) * height;
  m_Symbols.assign(count, EMPTY_SYMBOL);
  m_Data.clear();
  if (includeSymbolData) m_Data.resize(count);
}

void SymbolGrid::Assign(int width, int height, std::span<const std::int16_t> symbols) {
  m_Width = width;
  m_Height = height;
  m_Symbols.assign(symbols.begin(), symbols.end());
  m_Data.clear();
}

bool SymbolGrid::SetSymbol(SymbolCoordinates cell, std::int32_t symbolID) {
  if (!Has(cell)) return false;
  m_Symbols[IndexOf(cell)] = symbolID;
  return true;
}

std::any SymbolGrid::GetSymbolData(SymbolCoordinates cell) const {
  return Has(cell) && !m_Data.empty() ? m_Data[IndexOf(cell)] : std::any();
}

bool SymbolGrid::SetSymbolData(SymbolCoordinates cell, std::any data) {
  if (!Has(cell) || m_Data.empty()) return false;
  m_Data[IndexOf(cell)] = std::move(data);
  return true;
}

SymbolCoordinatesSet SymbolGrid::GetSymbolCoordinates(std::int32_t symbolID) const {
  SymbolCoordinatesSet cells;
  for (int x = 0; x < m_Width; ++x) {
    for (int y = 0; y < m_Height; ++y) {
      if (m_Symbols[IndexOf({x, y})] == symbolID) cells.Add({x, y});
    }
  }
  return cells;
}

SymbolCoordinatesSet SymbolGrid::GetAllSymbolCoordinates() const {
  SymbolCoordinatesSet cells;
  for (int x = 0; x < m_Width; ++x) {
    for (int y = 0; y < m_Height; ++y) cells.Add({x, y});
  }
  return cells;
}

std::shared_ptr<SymbolGrid> SymbolGrid::Clone() const {
  auto clone = std::make_shared<SymbolGrid>();
  clone->m_Width = m_Width;
  clone->m_Height = m_Height;
  clone->m_Symbols = m_Symbols;
  return clone;
}

std::string SymbolGrid::ToText() const {
  std::string text;
  for (int y = m_Height - 1; y >= 0; --y) {
    for (int x = 0; x < m_Width; ++x) {
      const std::int32_t symbol = GetSymbol({x, y});
      if (x > 0) text += " | ";
      text += symbol == EMPTY_SYMBOL ? "_" : std::to_string(symbol);
    }
    text += "\n";
  }
  return text;
}

}  // namespace velmora
