#include "framework/visuals/material/DynamicMaterial.h"

#include <gtest/gtest.h>

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "framework/visuals/animators/ShinyAnimator.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Material;

class DynamicMaterialTest : public testing::Test {
 protected:
  engine::Image& AddPicture(engine::Node& parent) {
    return parent.AddChild("Picture").AddComponent<engine::Image>();
  }

  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
  engine::Node& m_Root = m_Scene->GetRoot();
};

TEST_F(DynamicMaterialTest, HasAMaterialOfItsOwnOnlyForEffects) {
  auto& one = AddPicture(m_Root);
  auto& other = AddPicture(m_Root);
  auto& style = one.GetNode().AddComponent<DynamicMaterial>();
  other.GetNode().AddComponent<DynamicMaterial>().SetBlendMode(BlendMode::Additive);
  EXPECT_EQ(one.GetMaterial(), nullptr);
  style.SetColor({1, 0, 0, 0.5f});
  style.SetBlendMode(BlendMode::Additive);
  EXPECT_EQ(one.GetMaterial(), other.GetMaterial());
  EXPECT_EQ(one.GetColor(), engine::Color(1, 0, 0, 0.5f));

  style.SetSaturation(-0.5f);
  style.SetBrightnessMultiply(0.3f);
  style.SetBrightnessMultiply(0.1f, true);  // beside what is set
  ASSERT_NE(one.GetMaterial(), other.GetMaterial());
  EXPECT_EQ(one.GetMaterial()->GetBlend(), Material::Blend::Additive);
  EXPECT_FLOAT_EQ(one.GetMaterial()->GetFloat("_Saturation"), 0.5f);
  EXPECT_FLOAT_EQ(one.GetMaterial()->GetFloat("_BrightnessMultiply"), 3);
  style.ClearOffsets();
  EXPECT_FLOAT_EQ(one.GetMaterial()->GetFloat("_BrightnessMultiply"), 2.5f);

  style.SetEnabled(false);
  EXPECT_EQ(one.GetMaterial(), nullptr);
}

TEST_F(DynamicMaterialTest, ReachesItsColorAlsoWhileItIsSwitchedOff) {
  auto& picture = AddPicture(m_Root);
  auto& style = picture.GetNode().AddComponent<DynamicMaterial>();
  engine::Frames().Step(0.01);
  style.DoAlpha(0, 0.5f);
  engine::Frames().Run(0.2);
  style.SetEnabled(false);
  engine::Frames().Run(0.5);
  style.SetEnabled(true);
  EXPECT_EQ(picture.GetColor().a, 0);
}

TEST_F(DynamicMaterialTest, AGroupStylesAllPicturesBelow) {
  auto& picture = AddPicture(m_Root);
  auto& light = AddPicture(picture.GetNode());
  light.SetBlend(Material::Blend::Additive);
  const auto lightMaterial = light.GetMaterial();
  auto& label = picture.GetNode().AddComponent<engine::Label>();
  m_Root.AddComponent<DynamicMaterialGroup>();
  auto& sweep = m_Root.AddComponent<ShinyAnimator>();
  engine::Frames().Run(0.5);
  ASSERT_TRUE(picture.GetMaterial());
  EXPECT_TRUE(picture.GetMaterial()->HasKeyword("SHINY"));
  EXPECT_EQ(label.GetMaterial(), nullptr);
  EXPECT_EQ(light.GetMaterial(), lightMaterial);
  sweep.SetEnabled(false);
  EXPECT_EQ(picture.GetMaterial(), nullptr);
}

TEST_F(DynamicMaterialTest, ItsSettingsAreOneLineOfText) {
  auto& style = AddPicture(m_Root).GetNode().AddComponent<DynamicMaterial>();
  EXPECT_EQ(style.GetColorCode(), "On|Alpha|0|FFFFFFFF|0|0|0|0|Off");
  style.SetColorCode("Off|linearburn|0.5|FF800080|0|0|0.25|0|On");
  const std::string code = "Off|LinearBurn|0.5|FF800080|0|0|0.25|0|On";
  EXPECT_EQ(style.GetColorCode(), code);

  const LogCapture log;
  for (const char* bad :
       {"", "On|Alpha|0", "On|Alpha|much|FFFFFFFF|0|0|0|0|Off", "On|Glow|0|FFFFFFFF|0|0|0|0|Off"}) {
    style.SetColorCode(bad);
    EXPECT_EQ(style.GetColorCode(), code) << bad;
  }
  EXPECT_EQ(log.Lines().size(), 4);
}

}  // namespace
}  // namespace velmora
