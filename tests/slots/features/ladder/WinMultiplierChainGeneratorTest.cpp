#include "slots/features/ladder/WinMultiplierChainGenerator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/random/ListExtensions.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using enum ComposeStrategy;

std::vector<WinMultiplier> Wins(int from, int to, int step) {
  std::vector<WinMultiplier> wins;
  for (int percent = from; percent <= to; percent += step) wins.push_back({percent});
  return wins;
}

TEST(WinMultiplierChainGeneratorTest, TheStrategyDecidesTheLength) {
  const std::vector<WinMultiplier> sequence = {{100}, {200}, {300}};
  const WinMultiplierChainGenerator generator(Wins(100, 1000, 100), sequence);
  struct Case {
    int target;
    ComposeStrategy strategy;
    int limit;
    std::size_t steps;
    int realWin;
  };
  LogCapture log;
  for (const Case& test : {Case{500, MinTier, -1, 1, 500}, Case{500, MaxTier, -1, 2, 500},
                           Case{50, MinTier, -1, 1, 100},     // below every chain
                           Case{7000, MaxTier, -1, 3, 6000},  // above every chain
                           Case{6000, MaxTier, 2, 2, 3000}}) {
    const WinChain chain = generator.GetWinChain(
        {test.target}, {.maxMultiplierCount = test.limit, .strategy = test.strategy, .seed = 1});
    EXPECT_EQ(chain.steps.size(), test.steps) << test.target;
    EXPECT_EQ(chain.realWin.Percent, test.realWin) << test.target;
  }
  EXPECT_THAT(log.Lines(),
              ElementsAre("Expected win 0.50* is out of bounds! Min: 1.00*",
                          "Expected win 70.00* is out of bounds! Min: 1.00*, Max: 60.00*"));
}

TEST(WinMultiplierChainGeneratorTest, AChainPaysTheSumOfItsSteps) {
  const std::vector<WinMultiplier> wins = Wins(100, 5000, 50);
  const std::vector<WinMultiplier> sequence = {{100}, {150}, {200}, {300}, {500}};
  const WinMultiplierChainGenerator generator(wins, sequence);
  std::size_t longest = 0;
  for (const auto strategy : {TrueRandom, MinTier, MaxTier, Gaussian, GaussianMultiplied}) {
    for (const int optimalCount : {-1, 2}) {
      for (int seed = 0; seed < 200; ++seed) {
        const WinMultiplier target{100 + seed * 97};
        std::string log;
        const WinChain chain =
            generator.GetWinChain(target, {.strategy = strategy,
                                           .optimalWinItemCount = optimalCount,
                                           .randomPickWinDelta = engine::Vec2{0.3f, 0.3f},
                                           .seed = seed,
                                           .log = &log});
        WinMultiplier sum;
        for (std::size_t i = 0; i < chain.steps.size(); ++i) {
          ASSERT_TRUE(Contains(wins, chain.steps[i].win));
          ASSERT_EQ(chain.steps[i].multiplier, sequence[i]);
          sum += chain.steps[i].win * chain.steps[i].multiplier;
        }
        ASSERT_EQ(sum, chain.realWin);
        ASSERT_NEAR(chain.realWin.Percent, target.Percent, 25) << log;
        longest = std::max(longest, chain.steps.size());
      }
    }
  }
  EXPECT_EQ(longest, sequence.size());
}

}  // namespace
}  // namespace velmora
