#include <gmock/gmock.h>

#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

class LayoutTest : public testing::Test {
 protected:
  ~LayoutTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }

  // A node of 200 x 100 with three children of 20 x 10, after one frame.
  Node& LayOut(const std::string& components) {
    const auto original =
        Template::FromJson(fmt::format(R"({{"Size": [200, 100], "Pivot": [0, 1], {},
                      "Children": [{{"Size": [20, 10]}}, {{"Size": [20, 10]}}, {{"Size": [20, 10]}},
                                   {{"Active": false, "Size": [20, 10]}}]}})",
                                       components),
                           "test");
    Node& node = Instantiate(*original, m_Scene->GetRoot());
    Frames().Step(1.0 / 60);
    return node;
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
};

// From the upper left corner of its parent: "x,y wxh".
std::string PlaceOf(const Node& node) {
  const Vec2 corner = node.GetLocalPosition().XY() + node.GetRect().At({0, 1});
  return fmt::format("{:g},{:g} {:g}x{:g}", corner.x, 0 - corner.y, node.GetSize().x,
                     node.GetSize().y);
}

std::string PlacesIn(const Node& node) {
  std::vector<std::string> places;
  for (const auto& child : node.GetChildren()) {
    if (child->IsActive()) places.push_back(PlaceOf(*child));
  }
  return fmt::format("{}", fmt::join(places, " | "));
}

TEST_F(LayoutTest, GroupsPlaceTheirChildren) {
  const struct {
    const char* components;
    const char* places;
  } cases[] = {
      {R"("HorizontalLayout": {"Spacing": 5, "Padding": [1, 2, 3, 4]})",
       "1,4 20x10 | 26,4 20x10 | 51,4 20x10"},
      {R"("HorizontalLayout": {"Align": "Center", "Spacing": 10})",
       "60,45 20x10 | 90,45 20x10 | 120,45 20x10"},
      {R"("HorizontalLayout": {"IsReversed": true, "ItemHeight": "Stretch"})",
       "40,0 20x100 | 20,0 20x100 | 0,0 20x100"},
      {R"("VerticalLayout": {"Spacing": 5, "ItemWidth": "Stretch", "ItemHeight": "Stretch"})",
       "0,0 200x30 | 0,35 200x30 | 0,70 200x30"},
      {R"("VerticalLayout": {"Align": "BottomRight"})",
       "180,70 20x10 | 180,80 20x10 | 180,90 20x10"},
      {R"("GridLayout": {"CellSize": [80, 30], "Spacing": [10, 5], "Align": "Top"})",
       "15,0 80x30 | 105,0 80x30 | 15,35 80x30"},
      {R"("GridLayout": {"Constraint": "FixedColumns", "Count": 1, "CellSize": [50, 20]})",
       "0,0 50x20 | 0,20 50x20 | 0,40 50x20"},
      {R"("GridLayout": {"Constraint": "FixedRows", "Count": 2, "CellSize": [50, 20]})",
       "0,0 50x20 | 50,0 50x20 | 0,20 50x20"},
  };
  for (const auto& c : cases) EXPECT_EQ(PlacesIn(LayOut(c.components)), c.places) << c.components;
}

TEST_F(LayoutTest, FittersSizeTheirNode) {
  const struct {
    const char* components;
    Vec2 size;
  } cases[] = {
      {R"("VerticalLayout": {"Spacing": 5, "Padding": [10, 10, 10, 10]}, "SizeFitter": {})",
       {40, 60}},
      {R"("VerticalLayout": {}, "SizeFitter": {"Width": false})", {200, 30}},
      {R"("AspectFitter": {"Mode": "WidthControlsHeight", "Ratio": 4})", {200, 50}},
      {R"("AspectFitter": {"Mode": "HeightControlsWidth", "Ratio": 4})", {400, 100}},
  };
  for (const auto& c : cases) EXPECT_EQ(LayOut(c.components).GetSize(), c.size) << c.components;
}

TEST_F(LayoutTest, LeavesAloneWhatMovesUntilTheRuleHasAnotherResult) {
  Node& node = LayOut(R"("HorizontalLayout": {})");
  Node& first = *node.GetChildren()[0];
  const std::string before = PlacesIn(node);
  first.SetAnchoredPosition({77, 0});  // as a tween does
  Frames().Step(1.0 / 60);
  EXPECT_EQ(first.GetAnchoredPosition().x, 77);
  RebuildLayout(node);
  EXPECT_EQ(PlacesIn(node), before);

  first.AddComponent<LayoutItem>().SetLeftOut(true);
  Frames().Step(1.0 / 60);
  EXPECT_EQ(PlaceOf(*node.GetChildren()[1]), "0,0 20x10");
}

}  // namespace
}  // namespace engine
