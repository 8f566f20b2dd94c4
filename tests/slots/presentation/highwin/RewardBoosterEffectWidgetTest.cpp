#include "slots/presentation/highwin/RewardBoosterEffectWidget.h"

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

TEST(RewardBoosterEffectWidgetTest, ASkipBringsTheAmountOfTheLatestEffect) {
  const auto sign = engine::Template::FromJson(R"({
    "Label": {}, "CurrencyWidget": {"Text": "."},
    "RewardBoosterEffectWidget": {"CurrencyWidget": ".", "InitialDelay": 1, "CountUpTime": 1}})",
                                               "sign");
  auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& node = engine::Instantiate(*sign, scene->GetRoot());
  auto& widget = *node.Find<RewardBoosterEffectWidget>();
  const auto play = [&](int win) { return widget.PlayEffect({{{}, win}, {{}, win}}); };

  const engine::Task<> first = play(10);
  engine::Frames().Run(0.5);
  const engine::Task<> second = play(20);
  engine::Frames().Run(0.1);
  EXPECT_TRUE(first.IsFinished() && widget.IsPlaying());
  widget.Cancel();
  engine::Frames().Run(0.1);
  EXPECT_TRUE(second.IsFinished() && !widget.IsPlaying());
  EXPECT_EQ(node.Find<CurrencyWidget>()->CurrentAmount().Value, 40);

  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
