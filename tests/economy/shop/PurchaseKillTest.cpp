#include "app/KilledGame.h"
#include "economy/shop/HeadlessShop.h"
#include "framework/random/SeedRandom.h"
#include "HasContent.h"

namespace velmora {
namespace {

TEST(PurchaseKillTest, EachSaleIsDeliveredOnceWheneverTheGameEnds) {
  if (!HasContent()) GTEST_SKIP();
  WriteStoreBooks("");
  KilledGame::Play(8, [](KilledGame& game) {
    constexpr std::int64_t kPackage = 1'120'000;
    const std::int64_t sales = ReadStoreBooks()["SalesCount"].ToInteger();
    EXPECT_EQ(game.Coins(), 2'000'000 + sales * kPackage);
    EXPECT_EQ(CountOpenSales(), 0u);
    game.Do("tap Shop\nuntil Card6/Buy");
    // Every other one while a sale is being delivered, which takes a few frames.
    const bool killsDelivery = SeedRandom().Range(0, 2) == 0;
    if (!killsDelivery) game.KillWithin(8);
    while (true) {
      game.Do("until Card6/Buy");
      if (killsDelivery) game.KillWithin(0.12);
      game.Do("tap Card6/Buy\nuntil Collect\nwait 0.3\ntap Collect");
    }
  });
}

}  // namespace
}  // namespace velmora
