#include "slots/features/buying/FeatureGamePurchase.h"

#include <gmock/gmock.h>

#include "framework/animation/DelayAnimationCommand.h"
#include "HasContent.h"
#include "slots/features/DrawRides.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

// A slot without a screen, whose feature game is for sale.
class FeatureGamePurchaseTest : public testing::TestWithParam<const char*> {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    game->Get<LevelProgressService>().SetLevel(100);  // none is reached meanwhile, which would pay
    slot = std::make_unique<HeadlessSlot>(*game, GetParam());
    purchase = slot->services->Get<FeatureGamePurchase>();
    feature = slot->services->Get<FeatureSlotModule>()->Context();
    beginning = feature->OnFeatureGameActivation.Connect([this](bool isOn, FeatureGameContext&) {
      if (isOn) coinsAtStart = game->Coins();
    });
    slot->StepUntilIn<IdleSlotState>();
  }
  bool HasBegun() const { return coinsAtStart >= 0; }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  engine::Ref<FeatureGamePurchase> purchase;
  engine::Ref<FeatureGameContext> feature;
  engine::Connection beginning;
  std::int64_t coinsAtStart = -1;  // of the feature game
};
INSTANTIATE_TEST_SUITE_P(, FeatureGamePurchaseTest,
                         testing::Values("GoldenOrchard", "CrownJewels", "DragonRiver",
                                         "LuckyTiger", "FireMountain"));

TEST_P(FeatureGamePurchaseTest, CostsTenBetsWhenAnAdPays) {
  for (const int level : {100, 200, 300, 400}) {
    game->Get<LevelProgressService>().SetLevel(level);
    const CurrencyValue bet = game->Get<PlayerBetsUnlockService>().GetSuggestedBet();
    const auto worth = static_cast<double>(purchase->PriceAt(purchase->AdBet()).Value);
    EXPECT_NEAR(worth / static_cast<double>(bet.Value), 10, 3) << "at level " << level;
  }
}

TEST_P(FeatureGamePurchaseTest, ReturnsLessThanItsPrice) {
  const SlotStatistics bought = DrawRides(*slot, 5000, RideStart::Any);
  const float price = feature->FeatureSettings().BuyFeatureCostBetMultiplier.Multiplier();
  EXPECT_NEAR(bought.Return() / price, 0.93, 0.03 + 3 * bought.StandardError() / price);
}

TEST_P(FeatureGamePurchaseTest, TakesThePriceAndBeginsOrDoesNothing) {
  const CurrencyValue price = purchase->PriceAt(slot->context->CurrentBet());
  auto& coins = game->Get<CurrencyInventoryService>();
  coins.Add({price.Currency, price.Value - 1 - game->Coins()});
  EXPECT_FALSE(purchase->Buy());
  EXPECT_EQ(slot->context->FreeSpinCount(), 0);

  coins.Add({price.Currency, 1});
  EXPECT_TRUE(purchase->Buy());
  EXPECT_FALSE(purchase->Buy()) << "one at a time";
  EXPECT_EQ(game->Coins(), 0);
  purchase->Spin();
  slot->StepUntil([this] { return HasBegun(); });
  EXPECT_EQ(coinsAtStart, 0) << "its first spin is free";
}

TEST_P(FeatureGamePurchaseTest, AnAdsGameWaitsForTheSlot) {
  slot->presentation->makeAnimation = [](const char*) {
    return engine::Make<DelayAnimationCommand>(0.1);
  };
  slot->Send(SlotChannelChannelId::Input::SPIN);
  slot->StepUntil([this] { return !slot->IsIn<IdleSlotState>(); });
  const CurrencyValue bet = CurrencyValue::Coins(1200);
  purchase->Give(bet);
  EXPECT_EQ(slot->context->FreeSpinCount(), 0);
  EXPECT_TRUE(slot->presentation->ExitLocked());
  slot->StepUntil([this] { return HasBegun(); });
  EXPECT_EQ(slot->context->CurrentSpin()->Bet(), bet);
  slot->StepUntil([this] { return slot->IsIn<IdleSlotState>() && !feature->GameActive(); });
  EXPECT_FALSE(slot->presentation->ExitLocked());
  EXPECT_NE(slot->context->CurrentBet(), bet) << "the player's own is back";
}

}  // namespace
}  // namespace velmora
