#include "meta/gifts/PiggyBankService.h"

#include <gtest/gtest.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class PiggyBankServiceTest : public testing::Test {
 protected:
  void Spin(int times) {
    for (int i = 0; i < times; ++i) {
      Messages().Publish(SlotChannelChannelId::Output::PAID_SPIN_STARTED, 0.0f, 0);
    }
  }
  std::int64_t Buy(const ShopProductID& product) {
    const std::int64_t before = game.Coins();
    game.Get<RewardService>().ProcessRewards(product->Rewards)->ClaimAll();
    return game.Coins() - before;
  }

  HeadlessGame game;
  PiggyBankSettings& settings = *BaseSettingsManager::Get<PiggyBankSettings>();
  PiggyBankService& pig = game.Get<PiggyBankService>();
};

TEST_F(PiggyBankServiceTest, FillsWithSpinsAndPaysAllOfItOnce) {
  EXPECT_FALSE(pig.IsFull()) << "a new player's";
  Spin(settings.SpinsToFull - 1);
  EXPECT_FALSE(pig.IsFull());
  Spin(5);
  EXPECT_TRUE(pig.IsFull());
  const std::int64_t full = pig.MaxCoins().Value;
  const ShopProductID first = pig.Product();
  EXPECT_EQ(pig.Coins().Value, full);
  EXPECT_EQ(Buy(first), full);
  EXPECT_EQ(pig.Coins().Value, 0);
  EXPECT_EQ(pig.MaxCoins().Value, 2 * full) << "the next size";
  EXPECT_NE(pig.Product(), first);
}

TEST_F(PiggyBankServiceTest, APurchaseThatComesLateGivesWhatThePlayerSaw) {
  Spin(500);
  const std::int64_t seen = pig.Coins().Value;
  const ShopProductID product = pig.Product();
  pig.Promise();
  EXPECT_EQ(Buy(product), seen);
  EXPECT_EQ(Buy(product), seen) << "the other one, which was pending";
}

TEST_F(PiggyBankServiceTest, GrowsWithTheLevelAndShrinksWithoutLosingCoins) {
  Spin(500);
  const float fullness = pig.Fullness();
  const std::int64_t coins = pig.Coins().Value;
  game.Get<LevelProgressService>().SetLevel(60);
  Messages().Publish(LevelMessagesChannelId::LEVEL_UP, LevelUpEventHandler{});
  EXPECT_GT(pig.Coins().Value, coins);
  EXPECT_NEAR(pig.Fullness(), fullness, 0.01f);

  Buy(pig.Product());
  Spin(900);
  const std::int64_t saved = pig.Coins().Value;
  const std::int64_t most = pig.MaxCoins().Value;
  game.clock->start += engine::TimeSpan::FromDays(15);
  Messages().Publish(LevelMessagesChannelId::LEVEL_UP, LevelUpEventHandler{});
  EXPECT_LT(pig.MaxCoins().Value, most);
  EXPECT_EQ(pig.Coins().Value, saved);
}

}  // namespace
}  // namespace velmora
