#include "framework/core/WinMultiplier.h"

#include <gtest/gtest.h>

#include <limits>
#include <vector>

namespace velmora {
namespace {

TEST(WinMultiplierTest, CountsInHundredths) {
  const std::pair<float, int> cases[] = {{0.125f, 12}, {0.375f, 38}, {1.005f, 100},
                                         {0.135f, 14}, {0.015f, 2},  {-1.5f, -150}};
  for (const auto& [multiplier, percent] : cases) {
    EXPECT_EQ(WinMultiplier::FromMultiplier(multiplier).Percent, percent) << multiplier;
  }
  for (const float wrong : {1e30f, std::numeric_limits<float>::quiet_NaN()}) {
    EXPECT_THROW(WinMultiplier::FromMultiplier(wrong), std::out_of_range);
  }
  const auto multiply = [](int a, int b) { return (WinMultiplier{a} * WinMultiplier{b}).Percent; };
  EXPECT_EQ(multiply(150, 150), 225);
  EXPECT_EQ(multiply(1, 1), 0);
  EXPECT_EQ(multiply(-150, 99), -148);
  EXPECT_EQ((WinMultiplier{150} / 0).Percent, 0);
  EXPECT_EQ((WinMultiplier{96} * 0.8f).Percent, 77);
  EXPECT_EQ(WinMultiplier{1050}.ToText(), "10.50*");
  EXPECT_EQ(WinMultiplier{-5}.ToText(), "-0.05*");
}

TEST(WinMultiplierTest, FindsTheNearestWin) {
  const std::vector<WinMultiplier> wins = {{0}, {100}, {200}, {400}};
  const std::pair<int, int> cases[] = {{150, 200}, {149, 100}, {1000, 400}, {-5, 0}};
  for (const auto& [expected, closest] : cases) {
    EXPECT_EQ(GetClosestWinTo(wins, {expected}).Percent, closest) << expected;
  }
  EXPECT_EQ(GetClosestWinTo(std::vector<WinMultiplier>{}, {100}), WinMultiplier::ZERO);
}

}  // namespace
}  // namespace velmora
