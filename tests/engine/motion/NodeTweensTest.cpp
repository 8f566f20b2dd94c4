#include "engine/motion/NodeTweens.h"

#include <gtest/gtest.h>

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Image.h"
#include "engine/data/EnumNames.h"
#include "engine/motion/AnimatedValue.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

class NodeTweensTest : public testing::Test {
 protected:
  NodeTweensTest() {
    // So that anchored, local and world values differ.
    Node& parent = m_Scene->GetRoot().AddChild();
    parent.SetSize({400, 200});
    parent.SetScale(2);
    parent.SetLocalPosition({50, 60, 70});
    m_Node = &parent.AddChild();
    m_Node->SetAnchors({0, 1});
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node* m_Node;
};

TEST_F(NodeTweensTest, EachValueIsReadAsItWasSetAndNothingElseChanges) {
  for (const auto& [name, number] : NamesOf<NodeValue>().Entries()) {
    SCOPED_TRACE(name);
    const auto value = static_cast<NodeValue>(number);
    const float other = GetValue(*m_Node, NodeValue::AnchoredY);
    SetValue(*m_Node, value, 1);
    EXPECT_NEAR(GetValue(*m_Node, value), 1, 1e-4f);
    if (!name.ends_with('Y')) EXPECT_EQ(GetValue(*m_Node, NodeValue::AnchoredY), other);
  }
}

TEST_F(NodeTweensTest, TheyEndWhereTheyShould) {
  auto& group = m_Node->AddComponent<AlphaGroup>();
  auto& image = m_Node->AddComponent<Image>();
  const TweenSettings settings = {0.1f};
  TweenAnchoredPosition(*m_Node, {3, 4}, settings);
  TweenScale(*m_Node, 3, settings);
  TweenAngle(*m_Node, 90, settings);
  TweenSizeDelta(*m_Node, {7, 8}, settings);
  TweenAlpha(group, 0.5f, settings);
  TweenColor(image, Color(1, 0, 0, 1), settings);
  Frames().Step(0.1);
  EXPECT_EQ(m_Node->GetAnchoredPosition(), Vec2(3, 4));
  EXPECT_EQ(m_Node->GetScale(), Vec3(3, 3, 3));
  EXPECT_NEAR(m_Node->GetAngle(), 90, 1e-3f);
  EXPECT_EQ(m_Node->GetSizeDelta(), Vec2(7, 8));
  EXPECT_EQ(group.GetAlpha(), 0.5f);
  EXPECT_EQ(image.GetColor(), Color(1, 0, 0, 1));

  TweenWorldPosition(*m_Node, {10, 20, 30}, settings);
  Frames().Step(0.1);
  EXPECT_LT(Length(m_Node->GetWorldPosition() - Vec3(10, 20, 30)), 1e-3f);
  TweenLocalPosition(*m_Node, {1, 2, 3}, settings);
  Frames().Step(0.1);
  EXPECT_LT(Length(m_Node->GetLocalPosition() - Vec3(1, 2, 3)), 1e-3f);

  // What data calls "Alpha": the group's where there is one, else the picture's.
  AnimatedValue::Find(*m_Node, "Alpha")->Set(0.25f);
  EXPECT_EQ(group.GetAlpha(), 0.25f);
  group.Destroy();
  AnimatedValue::Find(*m_Node, "Alpha")->Set(0.25f);
  EXPECT_EQ(image.GetColor().a, 0.25f);
}

TEST_F(NodeTweensTest, SwingsBackTheShortWay) {
  m_Node->SetAngle(-10);
  TweenAngle(*m_Node, 0, {0.1f, Ease::Linear});
  Frames().Step(0.05);
  EXPECT_NEAR(std::remainder(m_Node->GetAngle(), 360), -5, 1);
}

TEST_F(NodeTweensTest, ShakesEndExactlyAtRest) {
  const Vec2 rest = {0.1f, 1234.567f};
  m_Node->SetAnchoredPosition(rest);
  ShakeNode(*m_Node, 14, 0.5f);
  float farthest = 0;
  const auto run = [&](int frames) {
    for (; frames > 0; --frames) {
      Frames().Step(1.0 / 60);
      farthest = std::max(farthest, Length(m_Node->GetAnchoredPosition() - rest));
    }
  };
  run(10);
  EXPECT_GT(farthest, 7);
  EXPECT_LE(farthest, 14);
  ShakeNode(*m_Node, 9, 0.5f, 13);
  run(29);
  EXPECT_NE(m_Node->GetAnchoredPosition(), rest);
  run(1);
  EXPECT_EQ(m_Node->GetAnchoredPosition(), rest);

  ShakeNode(*m_Node, 14, 0.5f);
  run(10);
  const Vec2 way = {100, 0};  // a resize, for instance
  m_Node->SetAnchoredPosition(m_Node->GetAnchoredPosition() + way);
  run(21);
  EXPECT_LT(Length(m_Node->GetAnchoredPosition() - rest - way), 1e-3f);
}

}  // namespace
}  // namespace engine
