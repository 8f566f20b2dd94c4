#pragma once

#include "engine/canvas/GridLayout.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Makes the cells of the grid on its node as large as has room, in the proportions that the grid
// was made with. The grid must have a fixed number of columns or rows.
class GridLayoutScalerWidget final : public ScreenWidget {
  ENGINE_TYPE(GridLayoutScalerWidget)
 public:
  void ManualRecalculate();

 private:
  void OnAwake() override;
  void OnShow(bool isOnTop) override { ManualRecalculate(); }
  void OnUpdate(float time, bool isTopScreen) override;

  // Of the cells along and across the fixed direction; 0: no limit. As a share of the grid's node.
  float m_PercentageScaleMax = 0;
  float m_YPercentageScaleMax = 0;
  bool m_UseUpdateRecalculate = true;
  float m_UpdateRecalculateTime = 1;  // frames between two looks, at normal speed

  engine::Ref<engine::GridLayout> m_LayoutGrid;
  float m_CellRatio = 1;  // width / height
  engine::Vec2 m_LastSize;
  int m_LastChildCount = 0;
  float m_ActualRecalculateTime = 0;
};

}  // namespace velmora
