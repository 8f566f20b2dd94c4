#include "meta/gifts/WeeklyRewardsService.h"

#include <gtest/gtest.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

TEST(WeeklyRewardsServiceTest, AGiftForEachDayThatThePlayerComes) {
  HeadlessGame game;
  auto& welcome = game.Get<WelcomeWeekService>();
  auto& again = game.Get<ReturnWeekService>();
  auto& player = *game.data->Get<CommonUserData>();
  const std::int64_t bet = game.Get<PlayerBetsUnlockService>().GetSuggestedBet().Value;
  auto comeBack = [&, day = 0](int days) mutable {
    day += days;
    player.SetLastDailyResetUtc(engine::DateTime(2026, 1, 1) + engine::TimeSpan::FromDays(day));
  };
  const auto claim = [&](WeeklyRewardsService& service) {
    const std::int64_t before = game.Coins();
    service.Claim();
    return (game.Coins() - before) / bet;
  };

  for (const int bets : {15, 18, 21, 24, 30, 36, 45 + 75}) {
    comeBack(bets % 2 + 1);  // a day missed now and then delays, and no more
    EXPECT_FALSE(again.HasClaimableReward());
    ASSERT_TRUE(welcome.HasClaimableReward()) << bets;
    EXPECT_EQ(claim(welcome), bets);
    EXPECT_EQ(claim(welcome), 0) << "one a day";
  }
  EXPECT_FALSE(again.HasClaimableReward()) << "the next week begins tomorrow";
  for (int round = 0; round < 2; ++round) {
    for (const int bets : {5, 5, 6, 6, 8, 9, 12 + 18}) {
      comeBack(1);
      EXPECT_FALSE(welcome.HasClaimableReward());
      EXPECT_EQ(claim(again), bets) << "week " << round;
    }
  }
}

}  // namespace
}  // namespace velmora
