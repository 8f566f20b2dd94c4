#include <gmock/gmock.h>

#include "economy/shop/HeadlessShop.h"
#include "LogCapture.h"

namespace velmora {
namespace {

TEST(PurchaseTest, WhateverTheStoreAnswersEachSaleIsDeliveredOnce) {
  const LogCapture log;  // a foreign receipt is told
  const struct {
    const char* answer;
    PurchaseStatus status;
    int now, later, afterRestart;  // sales delivered
  } cases[] = {
      {"Sell", PurchaseStatus::Successful, 1, 0, 0},
      {"SellTwice", PurchaseStatus::Successful, 1, 0, 0},
      {"Decline", PurchaseStatus::PaymentDeclined, 0, 0, 0},
      {"Fail", PurchaseStatus::Failed, 0, 0, 0},
      {"SendForeignReceipt", PurchaseStatus::Invalid, 0, 0, 0},
      {"SayNothing", PurchaseStatus::Pending, 0, 0, 0},
      {"SellLate", PurchaseStatus::Pending, 0, 1, 0},
      {"SellSilently", PurchaseStatus::Pending, 0, 0, 1},
      {"Pend", PurchaseStatus::Pending, 0, 0, 1},
  };
  std::int64_t expected = HeadlessShop().game.Coins();
  for (const auto& [answer, status, now, later, afterRestart] : cases) {
    SCOPED_TRACE(answer);
    WriteStoreBooks(fmt::format("\"{}\"", answer));
    std::int64_t package = 0;
    {
      HeadlessShop run;
      package = run.PackageOf("coins_199");
      EXPECT_EQ(run.Buy(), status);
      EXPECT_EQ(run.game.Coins(), expected += now * package);
      run.Pass(60);
      EXPECT_EQ(run.Deliver(), later);
      EXPECT_EQ(run.game.Coins(), expected += later * package);
      run.Pass(1);
    }
    HeadlessShop run;
    EXPECT_EQ(run.Deliver(), afterRestart);
    EXPECT_EQ(run.game.Coins(), expected += afterRestart * package);
    run.Pass(1);
    EXPECT_EQ(CountOpenSales(), 0u) << "the store has closed all";
  }
}

TEST(PurchaseTest, TheStoreKeepsASaleOpenUntilItsDeliveryIsSafe) {
  WriteStoreBooks("");
  const std::filesystem::path folder = UserDataLocalModulesStorage::DefaultFolder();
  std::int64_t before = 0;
  {
    const LogCapture log;
    HeadlessShop run;
    before = run.game.Coins();
    run.Pass(1);
    run.FinishSaving();
    std::filesystem::remove_all(folder);
    engine::WriteFile(folder, "a full disk");
    EXPECT_EQ(run.Buy(), PurchaseStatus::Successful);
    EXPECT_GT(run.game.Coins(), before) << "the player has them at once";
    run.Pass(100);
    EXPECT_EQ(CountOpenSales(), 1u);
  }
  std::filesystem::remove(folder);
  HeadlessShop run;
  EXPECT_EQ(run.game.Coins(), before) << "nothing could be saved";
  EXPECT_EQ(run.Deliver(), 1);
  EXPECT_GT(run.game.Coins(), before);
  run.Pass(1);
  EXPECT_EQ(CountOpenSales(), 0u);
}

TEST(PurchaseTest, TheStoreSellsNothingThatItCantWriteDown) {
  const LogCapture log;
  WriteStoreBooks("");
  std::filesystem::create_directories(engine::DataFolder() / "Platform/Store.json.unfinished");
  HeadlessShop run;
  EXPECT_EQ(run.Buy(), PurchaseStatus::Failed);
}

TEST(PurchaseTest, TheStoreOpensWithDamagedBooks) {
  const LogCapture log;
  engine::WriteFile(engine::DataFolder() / "Platform/Store.json", "{");
  HeadlessShop run;
  WriteStoreBooks("");
  EXPECT_EQ(run.Buy(), PurchaseStatus::Successful);
}

TEST(PurchaseTest, WhoPaysRisesInTier) {
  WriteStoreBooks("");
  HeadlessShop run;
  const auto tier = [&run] {
    return run.game.Get<PayerTierService>().CurrentPayerTier()->GetName();
  };
  EXPECT_EQ(tier(), "NoPayer");
  run.Buy("coins_199");
  EXPECT_EQ(tier(), "Payer");
  run.Buy("coins_1999");
  EXPECT_EQ(tier(), "Payer20");
  run.game.clock->start += engine::TimeSpan::FromDays(30);
  run.Pass(10);
  run.Pass(10);
  EXPECT_EQ(tier(), "Payer") << "what was spent long ago counts less";
}

TEST(PurchaseTest, TheStoreCallsEachProductByItsName) {
  HeadlessShop run;
  for (const auto* product : BaseSettingsManager::Get<ShopProductSettingsCollection>()->GetAll()) {
    EXPECT_THAT(product->Title.GetTranslation(), testing::Not(testing::HasSubstr("[")));
  }
}

TEST(PurchaseTest, PackagesAreWorthTheirPriceAtEachLevel) {
  HeadlessShop run;
  const auto shop = BaseSettingsManager::Get<CoreShopSettingCollection>();
  ASSERT_EQ(shop->CoinProducts.size(), 6u);
  for (const int level : {1, 2, 20, 50, 75, 100, 150, 200}) {
    run.game.Get<LevelProgressService>().SetLevel(level);
    const double bet =
        static_cast<double>(run.game.Get<PlayerBetsUnlockService>().GetSuggestedBet().Value);
    double coinsPerDollar = 1e300;
    for (const ShopProductID& product : shop->CoinProducts) {  // the largest first
      const auto rewards = run.game.Get<RewardService>().ProcessRewards(product->Rewards);
      const auto coins = static_cast<double>(rewards->Rewards()[0]->Count());
      EXPECT_LT(coins / product->UsdPrice(), coinsPerDollar) << product->GetName();
      coinsPerDollar = coins / product->UsdPrice();
      if (product == shop->CoinProducts.back()) {
        EXPECT_GE(coins / bet, 200) << "at level " << level;
        EXPECT_LE(coins / bet, 260) << "at level " << level;
      }
    }
  }
}

}  // namespace
}  // namespace velmora
