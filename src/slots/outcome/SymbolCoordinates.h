#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <limits>
#include <string>
#include <vector>

namespace engine {
class Fields;
}

namespace velmora {

// A cell of a symbol grid: cylinder (reel) X from the left, row Y from the lowest visible row.
struct SymbolCoordinates {
  std::int32_t X = 0;
  std::int32_t Y = 0;

  // No cell at all.
  static const SymbolCoordinates None;

  std::string ToText() const;  // "[2,1]"
  void DescribeTo(engine::Fields& fields);

  friend constexpr bool operator==(SymbolCoordinates, SymbolCoordinates) = default;
  // By cylinder, within it the higher row first.
  friend constexpr std::strong_ordering operator<=>(SymbolCoordinates a, SymbolCoordinates b) {
    return a.X != b.X ? a.X <=> b.X : b.Y <=> a.Y;
  }
};

inline constexpr SymbolCoordinates SymbolCoordinates::None{
    std::numeric_limits<std::int32_t>::min(), std::numeric_limits<std::int32_t>::min()};

// Cells without repeats, in the order in which they were added. Wins are made of these: a few cells
// need no allocation.
class SymbolCoordinatesSet {
 public:
  using key_type = SymbolCoordinates;
  using value_type = SymbolCoordinates;

  SymbolCoordinatesSet() = default;
  SymbolCoordinatesSet(std::initializer_list<SymbolCoordinates> cells) {
    for (const SymbolCoordinates cell : cells) Add(cell);
  }

  const SymbolCoordinates* begin() const { return m_More.empty() ? m_Few.data() : m_More.data(); }
  const SymbolCoordinates* end() const { return begin() + size(); }
  std::size_t size() const { return m_More.empty() ? m_FewCount : m_More.size(); }
  bool empty() const { return size() == 0; }

  bool Contains(SymbolCoordinates cell) const;
  // False when the cell was there already.
  bool Add(SymbolCoordinates cell);
  void AddRange(const SymbolCoordinatesSet& cells) {
    for (const SymbolCoordinates cell : cells) Add(cell);
  }
  // False when it was not there.
  bool Remove(SymbolCoordinates cell);
  void RemoveAllFromCylinder(std::int32_t cylinderIndex);
  void Clear();

  // The same cells, added in the same order.
  friend bool operator==(const SymbolCoordinatesSet& a, const SymbolCoordinatesSet& b);

 private:
  template <typename Condition>
  std::size_t RemoveIf(Condition condition);

  std::array<SymbolCoordinates, 6> m_Few{};  // in use while m_More is empty
  std::uint32_t m_FewCount = 0;
  std::vector<SymbolCoordinates> m_More;
};

}  // namespace velmora
