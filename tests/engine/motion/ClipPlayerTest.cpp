#include "engine/motion/ClipPlayer.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

struct Light {
  float power = 1;
  void DescribeTo(Fields& fields) { fields.Add("Power", power); }
};

class ClipTestLamp final : public Component {
  ENGINE_TYPE(ClipTestLamp)
 public:
  Light light;
  bool isLit = false;
};

ENGINE_DESCRIBE(ClipTestLamp) {
  fields.Add("Light", light);
  fields.Add("IsLit", isLit);
}

class ClipPlayerTest : public testing::Test {
 protected:
  static std::shared_ptr<AnimationClip> Clip(std::string json) {
    auto clip = Make<AnimationClip>();
    clip->SetName("clips/test");
    PopulateFromJson(*clip, json, "test", JsonUse::Content);
    return clip;
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Root = m_Scene->GetRoot().AddChild("Root");
  Node& m_Arm = m_Root.AddChild("Body").AddChild("Arm");
  ClipPlayer m_Player;
};

TEST_F(ClipPlayerTest, MovesNodesAndFieldsAndEndsOnTheLastPose) {
  auto& lamp = m_Arm.AddComponent<ClipTestLamp>();
  m_Player.SetClip(m_Root, Clip(R"({"Tracks": [
      {"Value": "AnchoredX", "Keys": [[0, 0], [1, 100]]},
      {"Path": "Body/Arm", "Value": "Angle", "Keys": [[0, 10], [0.5, 30]]},
      {"Path": "Body/Arm", "Value": "ClipTestLamp.Light.Power", "Keys": [[0, 1], [1, 0]]},
      {"Path": "Body/Arm", "Value": "ClipTestLamp.IsLit", "Keys": [[0, 0], [1, 1]]}]})"));
  EXPECT_EQ(m_Player.Length(), 1);
  std::vector<float> frames;
  m_Player.beforePose = [&](float seconds) { frames.push_back(seconds); };
  m_Player.Play();
  Frames().Step(0.25);
  EXPECT_FLOAT_EQ(m_Root.GetAnchoredPosition().x, 25);
  EXPECT_NEAR(m_Arm.GetAngle(), 20, 1e-3f);
  EXPECT_FLOAT_EQ(lamp.light.power, 0.75f);
  EXPECT_FALSE(lamp.isLit);
  m_Player.SetSpeed(2);
  Frames().Step(0.25);
  EXPECT_FLOAT_EQ(m_Root.GetAnchoredPosition().x, 75);
  Frames().Step(0.25);
  EXPECT_TRUE(lamp.isLit);
  EXPECT_TRUE(m_Player.IsDone());
  EXPECT_FALSE(m_Player.IsPlaying());
  Frames().Step(0.25);
  EXPECT_EQ(frames, std::vector<float>({0.25f, 0.25f, 0.25f}));

  m_Player.SetTime(0.5);
  m_Player.Pose();
  EXPECT_FLOAT_EQ(m_Root.GetAnchoredPosition().x, 50);
}

TEST_F(ClipPlayerTest, WhatIsMissingIsNamedAndTheRestMoves) {
  const LogCapture log;
  m_Player.SetClip(m_Root, Clip(R"({"Tracks": [
      {"Path": "Leg", "Value": "Angle", "Keys": [[0, 1]]},
      {"Value": "Alpha", "Keys": [[0, 1]]},
      {"Value": "Scale", "Keys": [[0, 2]]}]})"));
  EXPECT_EQ(log.Lines(),
            std::vector<std::string>({"clips/test: there is no Angle of \"Leg\" in Root",
                                      "clips/test: there is no Alpha of \"\" in Root"}));
  m_Player.Pose();
  EXPECT_EQ(m_Root.GetScale(), Vec3(2, 2, 2));
  m_Root.Destroy();
  m_Player.Pose();  // nothing is left to move
}

}  // namespace
}  // namespace engine
