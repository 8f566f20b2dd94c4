#include <gmock/gmock.h>

#include "engine/draw/DrawList.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/visuals/animators/TransformAnimatorUltimate.h"
#include "framework/visuals/ParticleSea.h"
#include "framework/visuals/skinned/SkinnedImageGraphic.h"
#include "framework/visuals/skinned/SkinnedSprite.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Vec2;
using testing::HasSubstr;

class MovingShapesTest : public testing::Test {
 protected:
  engine::Node& Add(const std::string& json) {
    return Instantiate(*engine::Template::FromJson(json, "test"), m_Scene->GetRoot());
  }

  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
};

TEST_F(MovingShapesTest, ANodeFollowsAShapeAndFacesItsWay) {
  engine::Node& node = Add(R"({"TransformAnimatorUltimate": {
      "GlobalTimeSettings": {"Duration": 4, "EaseFunction": "Linear"},
      "Position": true, "PositionSettings": {"_Shape": "Rectangle", "Range": [200, 100],
                                             "_RotationByDirection": true, "MinimalDistance": 5},
      "Scale": true, "ScaleSettings": {"_ScaleMode": "y", "ScaleRangeY": [1, 3]}}})");
  engine::Frames().Run(2);
  const engine::Vec3 place = node.GetLocalPosition();
  EXPECT_NEAR(place.x, 100, 5);
  EXPECT_NEAR(place.y, -50, 5);
  EXPECT_NEAR(node.GetAngle(), 270, 1);
  EXPECT_NEAR(node.GetScale().y, 2, 0.05);
  EXPECT_EQ(node.GetScale().z, 1) << "without depth taps below it go astray";
}

TEST_F(MovingShapesTest, ActionsMayRestartTheirOwnAnimator) {
  engine::Node& node = Add(R"({"Children": [
      {"Name": "Light", "TransformAnimatorUltimate": {
        "GlobalTimeSettings": {"Duration": 1, "Loops": 1, "EaseFunction": "Linear"},
        "Scale": true, "ScaleSettings": {"ScaleRange": [1, 2]},
        "Actions": [
          {"Event": "Enable", "Target": "Scale", "ActionType": "Play", "AnimatorsPlay": ["."]},
          {"Event": "OnPlay", "Target": "Scale", "AnimatorToReset": ["."]},
          {"Event": "End", "Target": "Scale", "AnimatorToReset": ["."]},
          {"Event": "End", "Target": "Position", "ActionType": "Scale", "Scale": [9, 9]}]}}]})");
  engine::Frames().Run(1.5);
  EXPECT_NEAR(node.FindChild("Light")->GetScale().x, 1.5, 0.1) << "the second pass";
}

TEST_F(MovingShapesTest, TheSeaKeepsItsLightsAndCanLieDown) {
  engine::Node& node = Add(R"({"ParticleSystem": {"PlayOnEnable": false},
      "ParticleSea": {"colorGradient": {"Keys": [[0, "#000000"], [1, "#FFFFFF"]]}}})");
  auto& system = *node.Find<engine::ParticleSystem>();
  engine::Frames().Run(5);
  ASSERT_EQ(system.GetParticles().size(), 625u);
  node.SetActive(false);
  node.SetActive(true);
  node.Find<ParticleSea>()->DOPlay(false, 0, 0, 0.5f);
  engine::Frames().Run(1);
  ASSERT_EQ(system.GetParticles().size(), 625u);
  EXPECT_EQ(system.GetParticles().front().color, system.GetParticles().back().color);
  EXPECT_EQ(system.GetParticles()[0].position.y, system.GetParticles()[24].position.y);
}

// A strip of two squares on two bones, 100 apart.
std::shared_ptr<SkinnedSprite> Strip() {
  auto strip = engine::Make<SkinnedSprite>();
  strip->Picture = engine::Make<engine::Sprite>();
  strip->Picture->size = {200, 100};
  strip->Picture->visible = {0, 0, 200, 100};
  strip->Vertices = {{-100, -50}, {-100, 50}, {100, 50}, {100, -50}};
  strip->Triangles = {0, 1, 2, 0, 2, 3};
  strip->Weights = {{{0, 1}}, {{0, 1}}, {{1, 1}}, {{1, 1}}};
  strip->Bones = {{-1, {-100, 0}}, {0, {100, 0}}};
  return strip;
}

TEST_F(MovingShapesTest, BonesBendAPicture) {
  engine::Node& node = Add(R"({"Size": [400, 200], "SkinnedImageGraphic": {}})");
  auto& cloth = *node.Find<SkinnedImageGraphic>();
  cloth.SetSourceSprite(Strip());
  const auto corner = [&] {
    engine::Frames().Step(0.02);
    engine::DrawList list;
    list.Begin({1920, 1080});
    cloth.Draw(list, {});
    return list.Vertices()[2].position;
  };
  EXPECT_EQ(corner(), Vec2(200, 100)) << "at rest it fills its rectangle";
  cloth.SetBoneLocalDelta(1, {.angle = 90});
  EXPECT_NEAR(Length(corner() - Vec2(-100, 200)), 0, 1e-3);
  cloth.SetBoneLocalDelta(7, {.angle = 90});
  EXPECT_FALSE(cloth.GetBoneLocalDelta(7));
}

TEST_F(MovingShapesTest, RefusesSkeletonsThatDontFit) {
  const struct {
    const char* why;
    void (*spoil)(SkinnedSprite&);
  } cases[] = {
      {"Sprite has no triangulation.", [](SkinnedSprite& strip) { strip.Triangles.clear(); }},
      {"missing vertex", [](SkinnedSprite& strip) { strip.Triangles[0] = 4; }},
      {"no blend-weight channel", [](SkinnedSprite& strip) { strip.Weights.clear(); }},
      {"does not match the number of vertices", [](SkinnedSprite& s) { s.Weights.pop_back(); }},
      {"names a missing bone", [](SkinnedSprite& strip) { strip.Weights[0][0].Bone = 2; }},
      {"names a missing parent", [](SkinnedSprite& strip) { strip.Bones[1].Parent = 5; }},
      {"their own ancestors", [](SkinnedSprite& strip) { strip.Bones[0].Parent = 1; }},
  };
  auto& cloth = *Add(R"({"SkinnedImageGraphic": {}})").Find<SkinnedImageGraphic>();
  for (const auto& each : cases) {
    const LogCapture log;
    auto strip = Strip();
    each.spoil(*strip);
    cloth.SetSourceSprite(strip);
    EXPECT_EQ(cloth.BoneCount(), 0);
    ASSERT_EQ(log.Lines().size(), 1u) << each.why;
    EXPECT_THAT(log.Lines()[0], HasSubstr(each.why));
  }
}

}  // namespace
}  // namespace velmora
