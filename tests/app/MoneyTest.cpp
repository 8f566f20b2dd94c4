#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "economy/AutoCurrencyWidget.h"
#include "economy/shop/StoreBooks.h"
#include "engine/canvas/Label.h"
#include "engine/time/Clock.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "meta/gifts/AdChestsService.h"
#include "meta/minigames/MiniGamesService.h"
#include "platform/LocalDatabase.h"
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
      "tap Spin\nuntil Chest1/Open\ntap Chest1/Open\nuntil Chest1/Collect\nwait 0.3\n"
      "tap Chest1/Collect\nwait 1");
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
  game->Do("tap Chest3/Open\nuntil CloseAd");
  const double now = engine::GameClock().Now();
  game->Do("wait 1");
  EXPECT_EQ(engine::GameClock().Now(), now) << "what came below the ad would go unseen";
  game->Do("key Escape\nwait 1\nsee Chest3/Open");
  EXPECT_EQ(Coins(), 3 * bet);
}

TEST_F(MoneyTest, AfterTheChestsComeAMiniGameAndTheShop) {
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

  game->Do(
      "tap Spin\nuntil Turn\nwait 1\ntap Turn\nuntil Collect\nwait 1\ntap Collect\nuntil Spin");
  EXPECT_GT(Coins(), 0);
  game->Get<MiniGamesService>()->PlayForAd([](std::shared_ptr<MiniGamePlay>) {}, [] {});
  game->Do("wait 7");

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

TEST_F(MoneyTest, WhoLeavesAMiniGameSeesWhatItHasWon) {
  game->Do(
      "key Escape\nuntil MiniGames/Ready/Wheel\nwait 1\ntap MiniGames/Ready/Wheel\nuntil Turn");
  game->Do("wait 1\ntap Turn\nwait 0.5\nkey Escape\nwait 1\ntap Collect\nwait 2");
  EXPECT_GT(Coins(), 0);
}

TEST_F(MoneyTest, ThePlayerReadsWhatTheStoreHasDone) {
  const LogCapture log;  // a foreign receipt is told
  const std::pair<const char*, const char*> cases[] = {
      {"Decline", "did not accept the payment"},
      {"Fail", "could not complete"},
      {"SendForeignReceipt", "receipt is not valid"},
      {"SayNothing", "will follow"},
      {"Pend", "will follow"},
  };
  game->Do("tap Top/Coins\nuntil Card6/Buy\nwait 1");
  for (const auto& [answer, text] : cases) {
    WriteStoreBooks(fmt::format("\"{}\"", answer));
    game->Do("tap Card6/Buy\nuntil Ok\nwait 0.5");
    const auto* screen = engine::Scenes().FindNode("Ok")->GetParent();
    EXPECT_THAT(screen->FindChild("Text")->Find<engine::Label>()->GetText(),
                testing::HasSubstr(text))
        << answer;
    game->Do("tap Ok\nuntil Card6/Buy\nwait 0.5");
    EXPECT_EQ(Coins(), 0) << answer;
  }
}

// Also while the next spin begins by itself.
TEST_F(MoneyTest, TheBalanceStandsStillUntilTheFirstCoinOfARideArrives) {
  const engine::Node& purse = *engine::Scenes().FindNode("Top")->FindChild("Coins");
  const auto shown = [&] { return purse.Find<CurrencyWidget>()->CurrentAmount().Value; };
  purse.Find<AutoCurrencyWidget>()->Await();
  coins->Add({coinID, 1000});
  coins->Remove({coinID, 300});
  game->Do("wait 0.1");
  EXPECT_EQ(shown(), 0);
  purse.Find<AutoCurrencyWidget>()->Receive();
  game->Do("wait 0.1");
  EXPECT_EQ(shown(), 700);
}

// Neither the disk nor the cloud takes anything while the player buys.
class PurchaseWithoutSavingTest : public testing::TestWithParam<std::pair<bool, bool>> {
 protected:
  static std::int64_t Coins() {
    const auto* lobby = engine::Scenes().FindComponent<MainScene>();
    return lobby->GetSceneContext()->Services().Get<CurrencyInventoryService>()->GetValue(
        BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID);
  }
};

TEST_P(PurchaseWithoutSavingTest, IsDeliveredOnce) {
  if (!HasContent()) GTEST_SKIP();
  const auto [isDiskFull, isCloudSilent] = GetParam();
  const auto files = UserDataLocalModulesStorage::DefaultFolder();
  const auto cloud = engine::Make<LocalDatabase>(engine::DataFolder() / "Platform/Cloud.json");
  const auto realCloud = RealtimeDatabase().Replace(cloud);
  WriteStoreBooks("");
  std::int64_t before = 0, after = 0;
  {
    const LogCapture log;
    const engine::TaskSource<> answer;
    if (isCloudSilent) {
      cloud->onCall = [&](auto, const auto&) { return answer.GetTask(); };
    }
    RunningGame game;
    before = Coins();
    if (isDiskFull) {
      std::filesystem::remove_all(files);
      engine::WriteFile(files, "a full disk");
    }
    game.Do("tap Shop\nuntil Card6/Buy\nwait 1\ntap Card6/Buy\nuntil Collect\nwait 1\ntap Collect");
    after = Coins();
    EXPECT_GT(after, before) << "the player has them at once";
    game.Do("wait 5");
    EXPECT_EQ(CountOpenSales(), 1u) << "the store must be able to tell of it again";
    cloud->onCall = nullptr;
  }
  if (isDiskFull) std::filesystem::remove(files);
  {
    RunningGame game;
    game.Do("wait 5");
    EXPECT_EQ(Coins(), after);
    EXPECT_EQ(CountOpenSales(), 0u);
  }
  RealtimeDatabase().Replace(realCloud);
}

INSTANTIATE_TEST_SUITE_P(, PurchaseWithoutSavingTest,
                         testing::Values(std::pair(true, false), std::pair(false, true),
                                         std::pair(true, true)));

}  // namespace
}  // namespace velmora
