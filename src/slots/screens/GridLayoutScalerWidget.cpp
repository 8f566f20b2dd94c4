#include "slots/screens/GridLayoutScalerWidget.h"

#include <algorithm>

#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(GridLayoutScalerWidget) {
  fields.Add("PercentageScaleMax", m_PercentageScaleMax);
  fields.Add("YPercentageScaleMax", m_YPercentageScaleMax);
  fields.Add("UseUpdateRecalculate", m_UseUpdateRecalculate);
  fields.Add("UpdateRecalculateTime", m_UpdateRecalculateTime);
}

void GridLayoutScalerWidget::OnAwake() {
  m_LayoutGrid = GetNode().Find<engine::GridLayout>();
  const engine::Vec2 cell = m_LayoutGrid->GetCellSize();
  m_CellRatio = cell.x / cell.y;
}

void GridLayoutScalerWidget::OnUpdate(float, bool) {
  if (!m_UseUpdateRecalculate) return;
  m_ActualRecalculateTime += engine::GameClock().TimeScale();
  if (m_ActualRecalculateTime < m_UpdateRecalculateTime) return;
  m_ActualRecalculateTime = 0;
  ManualRecalculate();
}

void GridLayoutScalerWidget::ManualRecalculate() {
  const engine::Vec2 size = GetNode().GetSize();
  const int children = static_cast<int>(std::ranges::count_if(
      GetNode().GetChildren(), [](const auto& child) { return child->IsActive(); }));
  const bool isSame = size == m_LastSize && children == m_LastChildCount;
  const engine::GridLayout& grid = *m_LayoutGrid;
  if (children == 0 || isSame || grid.GetConstraint() == engine::GridLayout::Constraint::Flexible) {
    return;
  }
  m_LastSize = size;
  m_LastChildCount = children;

  // Lengths along the fixed direction: the width where the columns are fixed.
  const bool hasColumns = grid.GetConstraint() == engine::GridLayout::Constraint::FixedColumns;
  const auto along = [&](engine::Vec2 v) { return hasColumns ? v.x : v.y; };
  const auto across = [&](engine::Vec2 v) { return hasColumns ? v.y : v.x; };
  const engine::Vec2 padding{grid.GetPadding().Width(), grid.GetPadding().Height()};
  const auto items = static_cast<float>(std::min(children, grid.GetCount()));
  const auto lines = static_cast<float>((children + grid.GetCount() - 1) / grid.GetCount());

  float cell = (along(size) - along(padding) - along(grid.GetSpacing()) * (items - 1)) / items;
  if (m_PercentageScaleMax > 0) {
    cell = std::min(cell, along(size) * m_PercentageScaleMax / static_cast<float>(grid.GetCount()));
  }
  if (m_YPercentageScaleMax > 0) {
    cell = std::min(cell, across(size) * m_YPercentageScaleMax / lines);
  }
  cell = std::max(cell, 0.0f);
  m_LayoutGrid->SetCellSize(hasColumns ? engine::Vec2{cell, cell / m_CellRatio}
                                       : engine::Vec2{cell * m_CellRatio, cell});
}

}  // namespace velmora
