#include <gtest/gtest.h>

#include "engine/canvas/Button.h"
#include "engine/canvas/Display.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/draw/SpriteStore.h"
#include "engine/draw/Texture.h"
#include "engine/motion/TweenAnimator.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/core/VeylExtension.h"
#include "framework/visuals/animators/SpriteSheetAnimator.h"
#include "framework/visuals/buttons/ButtonFeedbackDelegate.h"
#include "platform/IAccelerometer.h"

namespace velmora {
namespace {

using engine::Color;
using engine::Vec2;

class VisualPartsTest : public testing::Test {
 protected:
  engine::Node& Add(const std::string& json) {
    return Instantiate(*engine::Template::FromJson(json, "test"), m_Scene->GetRoot());
  }

  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
};

TEST_F(VisualPartsTest, PartsElsewhereFollowTheStateOfAButton) {
  engine::Node& node = Add(R"({
      "Button": {"Colors": {"Disabled": "#808080"}},
      "ButtonFeedbackDelegate": {"m_Targets": ["Lamp"], "m_MoveObjects": ["Lamp"],
                                 "m_MoveAmount": [0, -5], "m_ColorMode": "BrightnessOnly",
                                 "m_EnableDelay": 0.15},
      "Children": [{"Name": "Lamp", "Image": {"Color": "#FF0000"}}]})");
  engine::Node& lamp = *node.FindChild("Lamp");
  const auto state = [&] {
    engine::Frames().Step(0.1);
    return std::pair(lamp.Find<engine::Graphic>()->GetColor(), lamp.GetAnchoredPosition());
  };
  EXPECT_EQ(state(), std::pair(Color(1, 0, 0), Vec2(0, 0)));
  auto& button = *node.Find<engine::Button>();
  button.SetInteractable(false);
  EXPECT_EQ(state(), std::pair(Color::Hex(0x800000), Vec2(0, -5)));
  button.SetInteractable(true);
  EXPECT_EQ(state(), std::pair(Color::Hex(0x800000), Vec2(0, -5))) << "would flicker";
  EXPECT_EQ(state(), std::pair(Color(1, 0, 0), Vec2(0, 0)));
  button.SetInteractable(false);
  state();
  button.SetInteractable(true);
  node.Find<ButtonFeedbackDelegate>()->EndEnableDelay();
  EXPECT_EQ(state(), std::pair(Color(1, 0, 0), Vec2(0, 0))) << "when a tap has opened it";
}

TEST_F(VisualPartsTest, FarGroundsFollowWhatScrollsButHideTheirEdges) {
  engine::Node& node = Add(R"({
      "Size": [1000, 500], "Children": [
        {"Name": "Ground", "Size": [1200, 500], "Parallax": {"Scroll": "View", "Speed": 0.2}},
        {"Name": "View", "Anchor": "fill", "ScrollView": {"Horizontal": true, "Vertical": false},
         "Children": [{"Name": "Strip", "Anchor": "left", "Pivot": [0, 0.5], "Size": [3000, 500]}]}
      ]})");
  const auto groundAt = [&](float scrolled) {
    node.FindChild("View/Strip")->SetAnchoredPosition({-scrolled, 0});
    engine::Frames().Step(0.02);
    return node.FindChild("Ground")->GetAnchoredPosition().x;
  };
  EXPECT_FLOAT_EQ(groundAt(300), -60);
  EXPECT_FLOAT_EQ(groundAt(2000), -100);
  node.SetSize({1000, 1000});
  EXPECT_FLOAT_EQ(groundAt(2000), -400) << "a higher display needs a larger ground";
}

TEST_F(VisualPartsTest, WhatGrowsScalesAnotherNode) {
  engine::Node& node = Add(R"({
      "Size": [100, 300], "Children": [{"Name": "Lamp", "Scale": 2}],
      "DeltaSizeToScaleConvertor": {"m_TargetTransform": "Lamp", "m_OriginalRectSize": [100, 200],
          "m_PreserveAspect": true, "m_ScaleControl": "HeightControlsWidth"}})");
  const auto scale = [&] {
    engine::Frames().Step(0.1);
    return node.FindChild("Lamp")->GetScale();
  };
  EXPECT_EQ(scale(), engine::Vec3(3, 3, 1));
  node.SetSize({400, 100});
  EXPECT_EQ(scale(), engine::Vec3(1, 1, 1));
}

TEST_F(VisualPartsTest, LayoutsKeepTheirProportionsOnAnyScreen) {
  engine::Node& node = Add(R"({"Canvas": {}, "Children": [
      {"Name": "Frame", "CanvasScalerCustom": {},
       "Children": [{"Name": "Wide", "Scale": [2, 1, 1],
                     "Children": [{"Name": "Round", "ScaleConstantRatio": {}}]}]}]})");
  const auto proportions = [&](Vec2 screen, float notch) {
    engine::MainDisplay().Set(screen, {notch, 0, screen.x - notch, screen.y});
    engine::Frames().Step(0.25);
    const Vec2 size = node.FindChild("Frame")->GetSize();
    return size.x / size.y;
  };
  EXPECT_NEAR(proportions({1600, 900}, 0), 1.78f, 0.01f);
  EXPECT_NEAR(proportions({1600, 800}, 100), 1.88f, 0.01f);
  EXPECT_NEAR(proportions({3000, 1000}, 0), 2.3f, 0.01f);
  EXPECT_NEAR(proportions({1000, 1000}, 0), 1.59f, 0.01f);
  engine::MainDisplay().SetSize({1920, 1080});
  EXPECT_EQ(node.FindChild("Frame/Wide/Round")->GetScale(), engine::Vec3(0.5f, 1, 1));
}

TEST_F(VisualPartsTest, TemplatesListTweensOfTextsColoursAndParticles) {
  engine::Node& node = Add(R"({
      "Label": "?", "ParticleSystem": {}, "TweenAnimator": {"Tweens": [
        {"$type": "RichTextNumberTweenSetup", "Target": ".", "EndValue": 1000,
         "Format": "{0:N0} coins", "duration": 1, "ease": "Linear"},
        {"$type": "RichTextColorTweenSetup", "Target": ".", "StartValue": "#FF0000",
         "EndValue": "#0000FF", "duration": 1, "ease": "Linear"},
        {"$type": "UIParticleScaleTweenSetup", "Target": ".", "StartValue": 0, "duration": 1,
         "ease": "Linear"}]}})");
  const auto& label = *node.Find<engine::Label>();
  const auto& particles = *node.Find<engine::ParticleSystem>();
  auto& animator = *node.Find<engine::TweenAnimator>();
  animator.Play();
  engine::Frames().Run(0.25);
  EXPECT_EQ(label.GetText(), "250 coins");
  EXPECT_NEAR(label.GetColor().b, 0.25f, 1e-3f);
  EXPECT_NEAR(particles.sizeFactor, 0.25f, 1e-3f) << "on its way to the usual size";
  animator.PlayReversed();
  engine::Frames().Run(0.25);
  EXPECT_EQ(label.GetText(), "750 coins");
  EXPECT_NEAR(label.GetColor().b, 0.75f, 1e-3f);
}

TEST_F(VisualPartsTest, RepeatsAnActionUntilItIsStoppedOrSwitchedOff) {
  engine::Node& node = Add(R"({"Label": "?"})");
  int count = 0;
  std::optional<engine::CancellationSource> routine;
  const auto start = [&] {
    count = 0;
    routine = VeylExtension::RepeatingAction(*node.Find<engine::Label>(), 1, [&] { ++count; });
  };
  start();
  EXPECT_EQ(count, 1);
  engine::Frames().Run(2.5);
  EXPECT_EQ(count, 3);
  VeylExtension::TryStopCoroutine(routine);
  VeylExtension::TryStopCoroutine(routine);
  engine::Frames().Run(2);
  EXPECT_EQ(count, 3);
  start();
  node.SetActive(false);
  engine::Frames().Run(2);
  EXPECT_EQ(count, 1);
}

TEST_F(VisualPartsTest, ASceneTiltsWithThePhone) {
  struct Tilted final : IAccelerometer {
    engine::Vec3 Acceleration() const override { return {0, -0.5f, -0.866f}; }  // by 30 degrees
  };
  const auto before = Accelerometer().Replace(std::make_shared<Tilted>());
  engine::Node& node =
      Add(R"({"AccelerometerCameraControl": {"m_Smoothing": 1, "m_EnableZWrite": false}})");
  engine::Frames().Step(0.1);
  Accelerometer().Replace(before);
  EXPECT_NEAR(node.GetRotation().ToEuler().x, 355, 0.1);
}

TEST_F(VisualPartsTest, ASheetOfPicturesTurnsForthAndBack) {
  std::vector<std::shared_ptr<engine::Sprite>> sheet;
  for (const char* name : {"sheet/0", "sheet/1", "sheet/2"}) {
    sheet.push_back(engine::Make<engine::Sprite>(engine::Make<engine::Texture>(1, 1)));
    engine::SpriteStore::Main().Add(name, sheet.back());
  }
  engine::Node& node = Add(R"({
      "Image": {}, "SpriteSheetAnimator": {"Target": ".", "PlayAutomatically": true, "Clip": {
        "SpriteSheet": ["sheet/0", "sheet/1", "sheet/2"], "Duration": 1, "cycles": 2,
        "CycleMode": "Yoyo"}}})");
  const auto after = [&](double seconds) {
    engine::Frames().Run(seconds);
    return std::ranges::find(sheet, node.Find<engine::Image>()->GetSprite()) - sheet.begin();
  };
  EXPECT_EQ(after(0.25), 0);
  EXPECT_EQ(after(0.5), 1);
  EXPECT_EQ(after(0.4), 1) << "back";
  EXPECT_EQ(after(0.5), 0);
  EXPECT_TRUE(node.Find<SpriteSheetAnimator>()->IsPlaying());
  after(0.5);
  EXPECT_FALSE(node.Find<SpriteSheetAnimator>()->IsPlaying());
}

TEST_F(VisualPartsTest, AGridSharesItsRoomAmongWhatIsShown) {
  engine::Node& node = Add(R"({
      "Size": [420, 210], "FlexGrid": {"Spacing": [20, 10]},
      "Children": [{}, {}, {}, {}, {}]})");
  const struct {
    std::size_t count;
    Vec2 size;
  } cases[] = {{5, {126 + 2 / 3.0f, 100}}, {4, {200, 100}}, {2, {200, 210}}, {1, {420, 210}}};
  for (const auto& [count, size] : cases) {
    while (node.GetChildren().size() > count) {
      node.GetChildren().back()->Destroy();
      engine::Frames().Step(0.1);
    }
    engine::Frames().Step(0.1);
    EXPECT_NEAR(node.GetChildren().back()->GetSize().x, size.x, 0.01f);
    EXPECT_NEAR(node.GetChildren().back()->GetSize().y, size.y, 0.01f);
  }
}

}  // namespace
}  // namespace velmora
