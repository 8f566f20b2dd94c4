#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/motion/Puppet.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

TEST(IdleSymbolsTest, OneStirsAtATimeWhileAllStandStill) {
  const auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& reels =
      Instantiate(*engine::Template::FromJson(R"({"IdleSymbols": {"Pause": [1, 1]}})", "test"),
                  scene->GetRoot());
  const auto clips = engine::Make<engine::PuppetClips>();
  engine::PopulateFromJson(*clips, R"({"Clips": {"idle": {"": {"Angle": [[0, 0], [1.5, 9]]}}}})",
                           "test", engine::JsonUse::Content);
  for (int i = 0; i < 3; ++i) reels.AddChild("Symbol").AddComponent<engine::Puppet>(clips);
  const auto stirring = [&] {
    return std::ranges::count_if(reels.GetChildren(), [](const auto& symbol) {
      return !symbol->template Find<engine::Puppet>()->IsAtRest();
    });
  };
  engine::Frames().Run(0.9);
  EXPECT_EQ(stirring(), 0);
  engine::Frames().Run(0.3);
  EXPECT_EQ(stirring(), 1);
  engine::Frames().Run(1);  // the first is not done yet
  EXPECT_EQ(stirring(), 1);

  engine::Frames().Run(0.6);
  EXPECT_EQ(stirring(), 0);
  reels.GetChildren()[0]->SetActive(false);  // its reel runs
  engine::Frames().Run(0.4);
  EXPECT_EQ(stirring(), 0);
  reels.SetActive(false);
  engine::Frames().Run(0.1);
}

}  // namespace
}  // namespace velmora
