/*
 * Works out a number of columns from the constraint, then the size of the whole block, and places
 * the items row by row. Measuring and placing share these steps, so both arrive at the same grid
 * when given the same room.
 */
#include "engine/canvas/GridLayout.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(GridLayout) {
  LayoutGroup::DescribeTo(fields);
  fields.Add("Constraint", m_Constraint);
  fields.Add("Count", m_Count);
  fields.Add("CellSize", m_CellSize);
  fields.Add("Spacing", m_Spacing);
}

void GridLayout::SetConstraint(Constraint constraint, int count) {
  m_Constraint = constraint;
  m_Count = std::max(count, 1);
}

int GridLayout::ColumnsFor(int items, float width) const {
  // The count may come from read data and not through SetConstraint, so it is held to at least 1
  // here too, as a divisor must be.
  const int count = std::max(m_Count, 1);
  switch (m_Constraint) {
    case Constraint::FixedColumns:
      return count;
    case Constraint::FixedRows:
      // Rounds up: 7 items in 3 rows need (7 + 2) / 3 = 3 columns.
      return std::max((items + count - 1) / count, 1);
    case Constraint::Flexible:
      break;
  }
  // A hair more than the room still counts as fitting.
  const float fitting = (width + m_Spacing.x + 0.001f) / (m_CellSize.x + m_Spacing.x);
  // Columns have one gap fewer than cells, hence the spacing added to the width. Cells of 100 with
  // gaps of 10 in a width of 320 give 330 / 110 = 3.
  return std::clamp(int(fitting), 1, std::max(items, 1));
}

Vec2 GridLayout::SizeOf(int columns, int rows) const {
  const Vec2 count = {float(columns), float(rows)};
  // The last gap is taken off again: 3 columns of 100 with gaps of 10 take 3 * 110 - 10 = 320.
  return count * (m_CellSize + m_Spacing) - m_Spacing;
}

Vec2 GridLayout::GetPreferredSize(float width) const {
  const Vec2 around = {GetPadding().Width(), GetPadding().Height()};
  const int items = int(GetItems().size());
  if (items == 0) return around;
  const int columns = ColumnsFor(items, width - around.x);
  // With fewer items than columns only the used columns count.
  return SizeOf(std::min(columns, items), (items + columns - 1) / columns) + around;
}

void GridLayout::PlaceItems() {
  const std::vector<Node*>& items = GetItems();
  const int count = int(items.size());
  if (count == 0) return;
  const int columns = ColumnsFor(count, GetRoom().x);
  const Vec2 first =
      AlignedCorner(SizeOf(std::min(columns, count), (count + columns - 1) / columns));
  for (int i = 0; i < count; ++i) {
    // With 3 columns, item 4 lands in column 1 of row 1, both counted from 0.
    const Vec2 cell = {float(i % columns), float(i / columns)};
    Place(*items[size_t(i)], first + cell * (m_CellSize + m_Spacing), m_CellSize);
  }
}

}  // namespace engine
