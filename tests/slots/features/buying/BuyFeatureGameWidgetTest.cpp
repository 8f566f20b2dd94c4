#include "slots/features/buying/BuyFeatureGameWidget.h"

#include <gtest/gtest.h>

#include "app/RunningGame.h"
#include "HasContent.h"
#include "slots/features/FeatureSlotModule.h"

namespace velmora {
namespace {

TEST(BuyFeatureGameWidgetTest, SellsAtTheBetInForce) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  const auto bets = game.Get<PlayerBetsService>();
  const auto coins = game.Get<CurrencyInventoryService>();
  const auto balance = [&] { return coins->GetValue(bets->CurrentBet().Currency); };
  const auto price = [&] { return game.Get<FeatureGamePurchase>()->PriceAt(bets->CurrentBet()); };
  const auto find = [](const char* node) { return engine::Scenes().FindNode(node); };

  game.Do("tap BuyFeature\nuntil Buy\nkey Escape\nwait 1");
  EXPECT_FALSE(find("BuyFeatureGame"));
  ASSERT_TRUE(find("BuyFeature")) << "still in the slot";

  game.SetLevel(9);
  game.Do("tap BuyFeature\nuntil Buy\ntap MaxBet\nwait 0.5");
  EXPECT_EQ(find("Price")->Find<engine::Label>()->GetText(),
            price().FormatValue(CurrencyFormatType::SemiShort));
  const std::int64_t before = balance();
  const std::int64_t cost = price().Value;
  game.Do("tap Buy\nwait 0.1");
  EXPECT_EQ(balance(), before - cost);
  const auto feature = game.Get<FeatureSlotModule>()->Context();
  for (int i = 0; i < 60 * 60 && !feature->GameActive(); ++i) game.Frame();
  EXPECT_TRUE(feature->GameActive());
  EXPECT_TRUE(find("BuyFeature")) << "it leaves with its bar";
  game.Do("wait 0.5");
  EXPECT_FALSE(find("BuyFeature")) << "not in a ride";
}

}  // namespace
}  // namespace velmora
