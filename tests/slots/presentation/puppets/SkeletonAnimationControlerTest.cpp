#include "slots/presentation/puppets/SkeletonAnimationControler.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace velmora {
namespace {

class SkeletonAnimationControlerTest : public testing::Test {
 protected:
  // With a clip of a second that lifts the puppet by 100, and one that turns it by 90 degrees.
  SkeletonAnimationControler& Add(const std::string& fields) {
    auto clips = engine::Make<engine::PuppetClips>();
    engine::PopulateFromJson(*clips, R"({"Clips": {
        "lift": {"": {"AnchoredY": [[0, 0, 0, 100], [1, 100, 100]]}},
        "turn": {"": {"Angle": [[0, 0, 0, 90], [1, 90, 90]]}}}})",
                             "test", engine::JsonUse::Content);
    m_Puppet = &m_Node.AddComponent<engine::Puppet>(clips);
    auto controler = engine::Make<SkeletonAnimationControler>();
    engine::PopulateFromJson(*controler, fields, "test", engine::JsonUse::Content);
    controler->SetSkeletonGraphic(m_Puppet);
    m_Node.AddComponent(std::shared_ptr<engine::Component>(controler));
    return *controler;
  }
  float Height() const { return m_Node.GetAnchoredPosition().y; }

  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
  engine::Node& m_Node = m_Scene->GetRoot().AddChild("Hero");
  engine::Puppet* m_Puppet = nullptr;
};

TEST_F(SkeletonAnimationControlerTest, WhoWaitsGoesOnAtTheEndOrWhenReplacedOrMissing) {
  auto& controler =
      Add(R"({"m_UseMultipleAnimations": true, "m_Animations": ["lift", "turn", "gone"]})");
  const engine::Task<> first = controler.PlayAnimationAsync(0);
  engine::Frames().Run(0.5);
  EXPECT_FALSE(first.IsFinished());
  const engine::Task<> second = controler.PlayAnimationAsync(1);
  EXPECT_TRUE(first.IsFinished());
  engine::Frames().Run(0.9);
  EXPECT_FALSE(second.IsFinished());
  EXPECT_NEAR(m_Node.GetAngle(), 81, 0.1);
  engine::Frames().Run(0.2);
  EXPECT_TRUE(second.IsFinished());
  EXPECT_NEAR(m_Node.GetAngle(), 0, 0.1);  // the first pose again

  const LogCapture log;
  EXPECT_TRUE(controler.PlayAnimationAsync(2).IsFinished());
  EXPECT_EQ(log.Lines().size(), 1);
  EXPECT_EQ(controler.GetAnimationIndex("turn"), 1);
  EXPECT_EQ(controler.GetAnimationIndex("run"), -1);
}

TEST_F(SkeletonAnimationControlerTest, FollowsAProgressInsteadOfTime) {
  Add(R"({"m_UseManualTime": true, "m_Progress": 0.5, "m_Animation": "lift"})");
  engine::Frames().Run(0.3);
  EXPECT_NEAR(Height(), 50, 0.01);
  m_Node.SetActive(false);
  EXPECT_EQ(Height(), 0);
  m_Node.SetActive(true);
  engine::Frames().Run(0.3);
  EXPECT_NEAR(Height(), 50, 0.01);
}

}  // namespace
}  // namespace velmora
