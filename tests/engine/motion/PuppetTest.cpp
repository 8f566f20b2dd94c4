#include "engine/motion/Puppet.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

class PuppetTest : public testing::Test {
 protected:
  static std::shared_ptr<PuppetClips> Clips() {
    auto clips = Make<PuppetClips>();
    clips->SetName("clips/test");
    PopulateFromJson(*clips, R"({"Clips": {
        "lift": {"Arm": {"AnchoredY": [[0, 0, 0, 100], [1, 100, 100]]}},
        "turn": {"Arm": {"AnchoredX": [[0, 0, 0, 100], [1, 100, 100]]}},
        "lean": {"Arm": {"Angle": [[0, 10], [1, 10]]}},
        "high": {"Arm": {"AnchoredY": [[0, 40], [0.5, 40]]}}}})",
                     "test", JsonUse::Content);
    return clips;
  }

  PuppetTest() {
    m_Arm.SetAnchoredPosition({5, 7});
    m_Arm.SetAngle(-10);
    m_Node.AddComponent(m_Puppet);
  }
  Vec2 Arm() const { return m_Arm.GetAnchoredPosition(); }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Node = m_Scene->GetRoot().AddChild("Puppet");
  Node& m_Arm = m_Node.AddChild("Arm");
  std::shared_ptr<Puppet> m_Puppet = Make<Puppet>(Clips());
};

TEST_F(PuppetTest, ClipsFlowIntoEachOtherAndBackToRest) {
  const auto lift = m_Puppet->Play("lift", {.mix = 0});
  EXPECT_EQ(Arm(), Vec2(5, 0));
  Frames().Run(0.5);
  EXPECT_NEAR(Arm().y, 50, 0.01);
  EXPECT_FALSE(lift->HasCompleted());

  m_Puppet->Play("high");  // takes over from where the arm is
  EXPECT_TRUE(lift->HasCompleted());
  EXPECT_NEAR(Arm().y, 50, 0.01);
  Frames().Run(0.1);
  EXPECT_NEAR(Arm().y, 45, 0.01);
  Frames().Run(0.1);
  EXPECT_NEAR(Arm().y, 40, 0.01);

  m_Puppet->Stop();
  Frames().Run(0.1);
  EXPECT_NEAR(Arm().y, 23.5, 0.01);
  Frames().Run(0.2);
  EXPECT_EQ(Arm(), Vec2(5, 7));

  m_Puppet->Play("lean");
  Frames().Run(0.1);
  EXPECT_NEAR(std::remainder(m_Arm.GetAngle(), 360), 0, 0.1);  // the short way
}

TEST_F(PuppetTest, HigherTracksCoverLowerOnes) {
  m_Puppet->Play("lift", {.mix = 0});
  m_Puppet->Play("high", {.track = 3, .mix = 0});
  m_Puppet->Play("turn", {.track = 1, .mix = 0});
  Frames().Run(0.25);
  EXPECT_NEAR(Arm().x, 25, 0.01);
  EXPECT_NEAR(Arm().y, 40, 0.01);
  m_Puppet->Stop(3, 0);
  EXPECT_NEAR(Arm().y, 25, 0.01);
  m_Node.SetActive(false);
  EXPECT_EQ(Arm(), Vec2(5, 7));
  EXPECT_TRUE(m_Puppet->Motions().empty());
}

TEST_F(PuppetTest, TellsWhenAClipIsOver) {
  const auto once = m_Puppet->Play("lift", {.speed = 2});
  Frames().Run(0.4);
  EXPECT_FALSE(once->HasCompleted());
  Frames().Run(0.2);
  EXPECT_TRUE(once->HasCompleted());
  EXPECT_NEAR(Arm().y, 100, 0.01);  // its last pose stays

  const auto round = m_Puppet->Play("lift", {.loop = true, .mix = 0});
  Frames().Run(1.25);
  EXPECT_TRUE(round->HasCompleted());
  EXPECT_NEAR(Arm().y, 25, 0.01);

  const LogCapture log;
  EXPECT_FALSE(m_Puppet->Play("dance"));
  EXPECT_EQ(log.Lines(), std::vector<std::string>({"Puppet has no clip \"dance\""}));
  EXPECT_FALSE(m_Puppet->Motions().empty());
}

}  // namespace
}  // namespace engine
