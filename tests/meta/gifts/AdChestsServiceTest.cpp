#include "meta/gifts/AdChestsService.h"

#include <gmock/gmock.h>

#include "services/ads/FakeAdNetwork.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class AdChestsServiceTest : public testing::Test {
 protected:
  AdChestsServiceTest() {
    settings.Cooldown = engine::TimeSpan::FromHours(4);
    settings.Rows = {{{10, 3, 4, 5}, 5}, {{20, 6, 8, 10}, 10}};
    settings.VaultMultipliers = {{3, 1}};
    game.StartAds();
    network->ready = {AdFormat::Rewarded};
  }
  // In bets.
  std::int64_t Open(int chest) {
    const std::int64_t before = game.Coins();
    chests.Open(chest, [this](const OpenedAdChest& chest) { opened = chest; });
    if (AdChestsService::NeedsAd(chest)) {
      EXPECT_EQ(game.Coins(), before) << "first the ad";
      network->Tell(AdFormat::Rewarded, {AdEvent::RewardReceived, AdEvent::Hidden});
      game.Pass(0);
    }
    return (game.Coins() - before) / game.Get<PlayerBetsUnlockService>().GetSuggestedBet().Value;
  }

  FakeAdNetwork::InPlace network;
  HeadlessGame game;
  AdChestsSettings& settings = *BaseSettingsManager::Get<AdChestsSettings>();
  AdChestsService& chests = game.Get<AdChestsService>();
  OpenedAdChest opened;
};

TEST_F(AdChestsServiceTest, EachChestPaysOnceAndTheLastOpensTheVault) {
  EXPECT_EQ(Open(0), 10);
  EXPECT_EQ(Open(0), 0);
  game.Pass(1);
  EXPECT_EQ(Open(2), 4);
  EXPECT_EQ(Open(1), 3);
  EXPECT_EQ(opened.VaultMultiplier, 0);
  EXPECT_EQ(Open(3), 5 + 3 * 5);
  EXPECT_EQ(opened.VaultMultiplier, 3);
  EXPECT_FALSE(chests.CanOpenAny());
  EXPECT_EQ(chests.GetTimeToFreeCoins(), engine::TimeSpan::FromHours(3)) << "no ad puts it off";

  game.Pass(2.9);
  EXPECT_FALSE(chests.CanOpenAny());
  for (const std::int64_t coins : {20, 20}) {  // the last row repeats
    game.Pass(4.1);
    EXPECT_EQ(Open(0), coins);
    for (int chest = 1; chest < AdChestsService::kChests; ++chest) Open(chest);
  }
}

TEST_F(AdChestsServiceTest, WhoGetsNoAdsStillHasTheFreeChestAgain) {
  network->ready = {};
  EXPECT_EQ(Open(0), 10);
  EXPECT_FALSE(chests.CanOpenAny());
  game.Pass(4.1);
  EXPECT_EQ(Open(0), 10) << "of the same row";
}

}  // namespace
}  // namespace velmora
