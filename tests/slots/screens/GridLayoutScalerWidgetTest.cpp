#include "slots/screens/GridLayoutScalerWidget.h"

#include <gtest/gtest.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"

namespace velmora {
namespace {

TEST(GridLayoutScalerWidgetTest, FillsTheWidthInTheCellsProportions) {
  auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& node = scene->GetRoot().AddChild("Grid");
  node.SetSize({400, 300});
  auto& grid = node.AddComponent<engine::GridLayout>();
  grid.SetConstraint(engine::GridLayout::Constraint::FixedColumns, 3);
  grid.SetCellSize({100, 50});
  grid.SetSpacing({20, 20});
  grid.SetPadding({.left = 10, .right = 10});
  auto& scaler = node.AddComponent<GridLayoutScalerWidget>();
  for (const auto& [children, width] : {std::pair{2, 180.0f}, {5, 340 / 3.0f}}) {
    while (std::ssize(node.GetChildren()) < children) node.AddChild();
    scaler.ManualRecalculate();
    EXPECT_FLOAT_EQ(grid.GetCellSize().x, width) << children;
    EXPECT_FLOAT_EQ(grid.GetCellSize().y, width / 2) << children;
  }
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
