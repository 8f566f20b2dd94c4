#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// Places items in cells of one size, from left to right and then down.
class GridLayout final : public LayoutGroup {
  ENGINE_TYPE(GridLayout)
 public:
  enum class Constraint {
    Flexible,  // as many columns as have room
    FixedColumns,
    FixedRows,
  };

  Constraint GetConstraint() const { return m_Constraint; }
  int GetCount() const { return m_Count; }  // of the fixed columns or rows
  void SetConstraint(Constraint constraint, int count = 1);
  Vec2 GetCellSize() const { return m_CellSize; }
  void SetCellSize(Vec2 size) { m_CellSize = size; }
  Vec2 GetSpacing() const { return m_Spacing; }
  void SetSpacing(Vec2 spacing) { m_Spacing = spacing; }

  Vec2 GetPreferredSize(float width) const override;

 private:
  void PlaceItems() override;
  int ColumnsFor(int items, float width) const;
  Vec2 SizeOf(int columns, int rows) const;

  Constraint m_Constraint = Constraint::Flexible;
  int m_Count = 1;
  Vec2 m_CellSize = {100, 100};
  Vec2 m_Spacing;
};

}  // namespace engine
