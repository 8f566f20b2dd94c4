#include <gtest/gtest.h>

#include "engine/canvas/Display.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

TEST(GlassTest, MakesRoomForABanner) {
  engine::MainDisplay().SetSize({1920, 1080});
  const auto glass = engine::Template::FromJson(
      R"({"Size": [1920, 1080], "Children": [
        {"Name": "Root", "Anchor": "fill", "Margin": [0, 250, 0, 0]},
        {"Name": "Holder"},
        {"Name": "Drink", "Size": 100, "Image": {}, "GriselGlassBloodSurface": {},
         "DuskarrowGlassBlood": {
          "Glass": "Drink", "FillPointLeft": "Holder", "FillPointRight": "Holder", "Blood": "Drink",
          "UseBannerModifier": true, "BloodRoot": "Root", "BloodModificatorHolder": "Holder"}}]})",
      "glass");
  auto scene = engine::Make<engine::Scene>("Test");
  const engine::Node& node = engine::Instantiate(*glass, scene->GetRoot());
  engine::Frames().Step(0.1);
  const engine::Node& holder = *node.GetChildren()[1];
  EXPECT_NEAR(holder.GetAnchoredPosition().x, -36.2, 0.1);
  EXPECT_NEAR(holder.GetScale().x, 0.863, 0.001);
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
