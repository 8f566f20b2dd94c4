#include <gtest/gtest.h>

#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "slots/presentation/animators/FullAnimationSetupComponent.h"

namespace velmora {
namespace {

TEST(FullAnimationSetupTest, AStateMayWaitForItsLastAnimation) {
  const auto scene = engine::Make<engine::Scene>("Test");
  const auto original = engine::Template::FromJson(
      R"({"SlotFullAnimationSetupComponent": {"States": [
            {"StartDelay": 1, "StartableStates": ["Ready", "Completed"]}]}})",
      "test");
  auto& setup =
      *engine::Instantiate(*original, scene->GetRoot()).Find<SlotFullAnimationSetupComponent>();
  const SlotAnimationContext context;
  const auto play = [&] { return setup.GetAnimationTask(context)->PlayAsync(); };

  EXPECT_TRUE(setup.ShouldPlay(context));
  const engine::Task<> first = play();
  EXPECT_FALSE(setup.ShouldPlay(context));
  engine::Frames().Run(1.1);
  EXPECT_TRUE(first.IsFinished());
  EXPECT_TRUE(setup.ShouldPlay(context));

  const engine::Task<> second = play();
  setup.ForceCompleteAnimTask(1);  // there is none
  setup.ForceCompleteAnimTask(0);
  engine::Frames().Run(0.1);
  EXPECT_TRUE(second.IsFinished());
  EXPECT_FALSE(setup.ShouldPlay(context)) << "it was not played to its end";
  setup.ForceCompleteAndClearAnimTask(0);
  EXPECT_TRUE(setup.ShouldPlay(context));
}

}  // namespace
}  // namespace velmora
