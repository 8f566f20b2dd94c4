#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/canvas/Label.h"
#include "HasContent.h"
#include "meta/gifts/AdChestsService.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {
namespace {

// How money comes, as a player sees it.
class MoneyTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    game.emplace();
    game->EnterSlot("GoldenOrchard");
    game->SetWins(WinMultiplier::ZERO);
    coins = game->Get<CurrencyInventoryService>();
    coinID = BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
    SetCoins(0);
  }
  void SetCoins(std::int64_t amount) { coins->Add({coinID, amount - coins->GetValue(coinID)}); }
  std::int64_t Coins() const { return coins->GetValue(coinID); }

  std::optional<RunningGame> game;
  engine::Ref<CurrencyInventoryService> coins;
  SettingsID<CurrencySettings> coinID;
};

TEST_F(MoneyTest, ThreeTapsFromAnEmptyPurseToTheNextSpin) {
  const std::int64_t bet = game->Get<PlayerBetsService>()->CurrentBet().Value;
  game->Do(
      "tap Spin\nuntil Chest1/Open\ntap Chest1/Open\nuntil Chest1/Collect\ntap "
      "Chest1/Collect\nwait 1");
  EXPECT_EQ(Coins(), 10 * bet);
  game->Do("tap Spin\nwait 0.5");
  EXPECT_EQ(Coins(), 9 * bet);
}

TEST_F(MoneyTest, AnAdOpensAChestUnlessItIsCutShort) {
  const std::int64_t bet = game->Get<PlayerBetsService>()->CurrentBet().Value;
  game->Do(R"(
      tap Spin
      until Chest2/Open
      tap Chest2/Open
      until CloseAd
      until Chest2/Collect
      wait 0.5
      tap Chest3/Open
      until CloseAd
      tap CloseAd
      wait 1)");
  EXPECT_EQ(Coins(), 3 * bet);
  game->Do("tap Chest3/Open\nuntil CloseAd\nkey Escape\nwait 1\nsee Chest3/Open");
  EXPECT_EQ(Coins(), 3 * bet);
}

TEST_F(MoneyTest, SellsCoinsOnceTheChestsAreEmptyAndTellsWhenThereIsANewOne) {
  const auto chests = game->Get<AdChestsService>();
  game->Do("tap Spin\nuntil Chest1/Open\ntap Chest1/Open\nuntil Chest1/Collect");
  for (int chest = 1; chest < int{AdChestsSettings::kChests}; ++chest) {
    game->Do("wait 1");
    chests->Open(chest, [](const OpenedAdChest&) {});
    game->Do("wait 6");
  }
  ASSERT_FALSE(chests->CanOpenAny());
  game->Do("key Escape\nwait 2");
  SetCoins(0);

  game->Do(R"(
      tap Spin
      until Card1/Buy
      tap Card1/Buy
      until ConfirmPurchase
      wait 0.5
      tap ConfirmPurchase
      until Collect
      wait 1
      tap Collect
      until Spin
      wait 1)");
  EXPECT_GT(Coins(), 0);

  SetCoins(0);
  game->Do("tap Spin\nuntil Card1/Buy\nwait 1\nkey Escape\nwait 2");
  EXPECT_THAT(
      engine::Scenes().FindNode("LowCoins")->FindChild("Text")->Find<engine::Label>()->GetText(),
      testing::HasSubstr("next free chest"));
}

}  // namespace
}  // namespace velmora
