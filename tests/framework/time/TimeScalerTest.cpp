#include "framework/time/TimeScaler.h"

#include <gtest/gtest.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

TEST(TimeScalerTest, LimitsTheSpeedAndShowsItForAMoment) {
  auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& tool =
      engine::Instantiate(*engine::Template::FindByName("debug/time-scale"), scene->GetRoot());
  const engine::Node& box = *tool.FindChild("Box");
  const auto speed = [] {
    engine::Frames().Step(0.01);
    return engine::GameClock().TimeScale();
  };
  EXPECT_EQ(speed(), 1);
  EXPECT_FALSE(box.IsActive());
  TimeScaler::SetTimeScaleDebug(100);
  EXPECT_EQ(speed(), 50);
  EXPECT_TRUE(box.IsActive());
  EXPECT_EQ(tool.FindChild("Box/Text")->Find<engine::Label>()->GetText(), "TimeScale: 50x");
  TimeScaler::SetTimeScaleDebug(1);
  TimeScaler::SetTimeScale(0);
  EXPECT_EQ(speed(), 0.009f);
  engine::Frames().Step(3);
  EXPECT_FALSE(box.IsActive());

  TimeScaler::SetTimeScale(1);
  EXPECT_EQ(speed(), 1);
  scene = nullptr;
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
