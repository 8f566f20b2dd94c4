#include <gtest/gtest.h>

#include "engine/canvas/Display.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "slots/collecting/glass/SlotCollectingModuleSymbolWidget.h"

namespace velmora {
namespace {

constexpr const char* kLate = R"({"AnimationItems": [
    {"$type": "SlotCollectingSymbolAnimationItem", "Time": 0.3, "TargetTransform": "Gold"}]})";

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

TEST(GlassTest, ACoinLeavesOnceWhenItsSymbolLetsItGo) {
  struct {
    const char* animation;
    double after;
    bool isReset;  // its reel turns again
    int left;
  } const cases[] = {
      {"{}", 0, false, 1},
      {kLate, 0.2, false, 0},
      {kLate, 0.4, false, 1},
      {kLate, 0.2, true, 1},
  };
  for (const auto& each : cases) {
    const auto symbol = engine::Template::FromJson(
        fmt::format(
            R"({{"SymbolWidget": {{}}, "Children": [{{"Name": "Gold"}}, {{"Name": "Value", "Label": {{}}}}],
          "SlotCollectingModuleSymbolWidget": {{"Coin": "Gold", "ValueText": "Value", "Animation": {}}}}})",
            each.animation),
        "symbol");
    auto scene = engine::Make<engine::Scene>("Test");
    auto& widget = *engine::Instantiate(*symbol, scene->GetRoot()).Find<SymbolWidget>();
    widget.Initialize();
    int left = 0;
    const CylinderSlotAnimationContext reel({}, 0, SpinPhase::End);
    engine::Forget(widget
                       .GetModuleAnimationCommand(SlotCollectingSymbolContext(
                           reel, {0, 0}, [&left](engine::Vec3) { ++left; }))
                       ->PlayAsync());
    engine::Frames().Step(each.after);
    if (each.isReset) {
      widget.Reset();
      widget.SetSymbolData({});  // another coin
    }
    engine::Frames().Step(0.01);
    EXPECT_EQ(left, each.left) << each.animation << " after " << each.after;
    EXPECT_EQ(widget.GetNode().FindChild("Gold")->IsActive(), left == 0 || each.isReset);
    engine::Frames().Step(1);
    EXPECT_EQ(left, 1);
    scene.reset();
    engine::FreeDestroyed();
  }
}

}  // namespace
}  // namespace velmora
