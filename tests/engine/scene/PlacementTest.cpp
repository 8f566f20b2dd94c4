#include "engine/scene/Placement.h"

#include <gtest/gtest.h>

#include "engine/scene/Node.h"

namespace engine {
namespace {

class PlacementTest : public testing::Test {
 protected:
  PlacementTest() { m_Parent->SetSize({200, 100}); }

  std::shared_ptr<Node> m_Parent = Make<Node>("Parent");
  Node& m_Child = m_Parent->AddChild("Child");
};

void ExpectNear(Vec2 a, Vec2 b) {
  EXPECT_NEAR(a.x, b.x, 1e-3);
  EXPECT_NEAR(a.y, b.y, 1e-3);
}

TEST_F(PlacementTest, AnchorsOffsetsAndPivotGiveTheRectangle) {
  const struct {
    const char* name;
    Vec2 anchorMin, anchorMax, pivot, offsetMin, offsetMax;
    Vec2 size, localPosition;  // the parent's pivot is its middle
  } cases[] = {
      {"fill", {0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {200, 100}, {0, 0}},
      {"fill with margins", {0, 0}, {1, 1}, {0, 0}, {10, 20}, {-30, -40}, {160, 40}, {-90, -30}},
      {"upper left corner", {0, 1}, {0, 1}, {0, 1}, {5, -35}, {55, -5}, {50, 30}, {-95, 45}},
      {"bottom strip", {0, 0}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 20}, {200, 20}, {0, -50}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    m_Child.SetPivot(c.pivot);
    m_Child.SetAnchors(c.anchorMin, c.anchorMax);
    m_Child.SetOffsets(c.offsetMin, c.offsetMax);
    ExpectNear(m_Child.GetSize(), c.size);
    ExpectNear(m_Child.GetLocalPosition().XY(), c.localPosition);
    ExpectNear(m_Child.GetOffsetMin(), c.offsetMin);
    ExpectNear(m_Child.GetOffsetMax(), c.offsetMax);
    ExpectNear(m_Child.GetRect().At(c.pivot), {0, 0});
  }
}

TEST_F(PlacementTest, FollowsItsParentAndKeepsWorldPlacementWhenMoved) {
  m_Child.FillParent();
  Node& deep = m_Child.AddChild("Deep");
  deep.SetAnchors({1, 1});
  ExpectNear(deep.GetWorldPosition().XY(), {100, 50});
  m_Parent->SetSize({400, 100});
  ExpectNear(deep.GetWorldPosition().XY(), {200, 50});
  m_Parent->SetAngle(90);
  m_Parent->SetScale(2);
  ExpectNear(deep.GetWorldPosition().XY(), {-100, 400});
  ExpectNear(m_Child.GetWorldCorners()[0].XY(), {100, -400});
  ExpectNear(deep.ToLocal(deep.ToWorld({3, 4})).XY(), {3, 4});

  const auto other = Make<Node>("Other");
  other->SetScale(4);
  deep.SetParent(*other, Moving::KeepWorld);
  ExpectNear(deep.GetWorldPosition().XY(), {-100, 400});
  EXPECT_NEAR(deep.GetScale().x, 0.5f, 1e-4);
  EXPECT_NEAR(deep.GetAngle(), 90, 1e-3);
  EXPECT_THROW(other->SetParent(deep), std::invalid_argument);
}

}  // namespace
}  // namespace engine
