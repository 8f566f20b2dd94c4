#include <gmock/gmock.h>

#include "engine/scene/Node.h"
#include "slots/features/flip/MarivelleFeatureSymbolFlipCommand.h"
#include "slots/reels/ReelsTest.h"

namespace velmora {
namespace {

using testing::Each;

class SymbolFlipTest : public ReelsTest {
 protected:
  void SetUp() override {
    ReelsTest::SetUp();
    if (IsSkipped()) return;
    reels.emplace(Setting<SlotSettings>("LuckyTiger"), "reels/lucky-tiger", context);
    grid = reels->Grid({});
    reels->Show(grid);
  }

  // How much of each symbol of the second reel is seen, from the top on.
  std::vector<float> Shown() const {
    std::vector<float> shown;
    for (int row = 3; row >= 0; --row) {
      const auto symbol = reels->widget->GetSymbolWidget({1, row});
      shown.push_back(symbol ? symbol->GetNode().FindChild("Front")->GetScale().x : -1);
    }
    return shown;
  }
  // Turns them over in steps of 0.3 s, the first after 0.5 s. Returns when each shows, and the end.
  std::vector<double> Flip(double tapAt) {
    SlotAnimationContext moment;
    moment.animationPhase = SlotAnimationPhase::Spin;
    moment.slotContext = engine::Ref<ISlotContext>(*reels->context);
    const auto flip = engine::Make<MarivelleFeatureSymbolFlipCommand>(
        1, reels->widget->GetReels()[1], moment, 0.3, 0.5);
    Forget(flip->PlayAsync());
    std::vector<double> times(5);
    bool wereHidden = false;
    for (int frame = 1; flip->Status() == AnimationCommandStatus::Playing && frame < 300; ++frame) {
      if (frame == std::lround(tapAt * 60)) flip->ForceComplete();
      Frame();
      const std::vector<float> shown = Shown();
      if (shown == std::vector<float>(4, 0)) wereHidden = true;
      for (int i = 0; i < 4; ++i) {
        if (wereHidden && shown[i] > 0 && times[i] == 0) times[i] = frame / 60.0;
      }
      times[4] = frame / 60.0;
    }
    engine::Frames().Run(1);  // they bounce a little
    return times;
  }

  std::optional<TestReels> reels;
  std::shared_ptr<SymbolGrid> grid;
};

TEST_F(SymbolFlipTest, ShowsTheNewSymbolsOneAfterAnother) {
  const std::vector<double> times = Flip(-1);
  for (int i = 1; i < 4; ++i) EXPECT_NEAR(times[i] - times[i - 1], 0.3, 0.02);
  EXPECT_NEAR(times[0], 0.8, 0.1);
  EXPECT_THAT(Shown(), Each(1));
  for (int row = 0; row < 4; ++row) {
    const auto symbols = reels->widget->GetReels()[1]->GetCells().GetSymbols();
    EXPECT_EQ(symbols[row].index, grid->GetSymbol({1, row}));
  }
}

TEST_F(SymbolFlipTest, ShowsAllAtOnceAfterATap) {
  for (const double tapAt : {0.02, 0.1, 1.2}) {
    const std::vector<double> times = Flip(tapAt);
    EXPECT_LT(times[4], tapAt + 0.45);
    EXPECT_THAT(Shown(), Each(1));
  }
  // They can spin again, and come back as they were.
  reels->Spin();
  engine::Frames().Run(3);
  EXPECT_THAT(Shown(), Each(1));
}

}  // namespace
}  // namespace velmora
