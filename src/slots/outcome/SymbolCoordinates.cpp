#include "slots/outcome/SymbolCoordinates.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/Fields.h"

namespace velmora {

std::string SymbolCoordinates::ToText() const { return fmt::format("[{},{}]", X, Y); }

void SymbolCoordinates::DescribeTo(engine::Fields& fields) {
  fields.Add("X", X);
  fields.Add("Y", Y);
}

bool SymbolCoordinatesSet::Contains(SymbolCoordinates cell) const {
  return std::find(begin(), end(), cell) != end();
}

bool SymbolCoordinatesSet::Add(SymbolCoordinates cell) {
  if (Contains(cell)) return false;
  if (m_More.empty() && m_FewCount < m_Few.size()) {
    m_Few[m_FewCount++] = cell;
    return true;
  }
  if (m_More.empty()) {
    m_More.reserve(4 * m_Few.size());
    m_More.assign(m_Few.begin(), m_Few.end());
    m_FewCount = 0;
  }
  m_More.push_back(cell);
  return true;
}

bool SymbolCoordinatesSet::Remove(SymbolCoordinates cell) {
  return RemoveIf([cell](SymbolCoordinates other) { return other == cell; }) > 0;
}

void SymbolCoordinatesSet::RemoveAllFromCylinder(std::int32_t cylinderIndex) {
  RemoveIf([cylinderIndex](SymbolCoordinates cell) { return cell.X == cylinderIndex; });
}

template <typename Condition>
std::size_t SymbolCoordinatesSet::RemoveIf(Condition condition) {
  if (!m_More.empty()) return std::erase_if(m_More, condition);
  const auto last = std::remove_if(m_Few.begin(), m_Few.begin() + m_FewCount, condition);
  const std::size_t removed = m_Few.begin() + m_FewCount - last;
  m_FewCount -= removed;
  return removed;
}

void SymbolCoordinatesSet::Clear() {
  m_FewCount = 0;
  m_More.clear();
}

bool operator==(const SymbolCoordinatesSet& a, const SymbolCoordinatesSet& b) {
  return std::equal(a.begin(), a.end(), b.begin(), b.end());
}

}  // namespace velmora
