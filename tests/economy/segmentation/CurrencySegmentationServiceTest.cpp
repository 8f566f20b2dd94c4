#include "economy/segmentation/CurrencySegmentationService.h"

#include <gmock/gmock.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

TEST(CurrencySegmentationServiceTest, WhoPaysGetsAmountsOfAnotherCurve) {
  HeadlessGame game;
  auto& rates = *BaseSettingsManager::Get<CurrencyConversionRatesSetting>();
  rates.BaseDollarValue = 1000;
  rates.DollarIncrementIntervals = {{10, 1, 10}, {50, 5, 100}};  // 1100 at level 10, 1500 at 30
  auto& settings = *BaseSettingsManager::Get<CurrencySegmentationSetting>();
  settings.IsEnabled = true;
  settings.Segmentation = {{20, 0.6f}, {40, 1.5f}};
  settings.MinimalCurrencyIncrease = 0.25f;

  auto& segmentation = game.Get<CurrencySegmentationService>();
  auto& levels = game.Get<LevelProgressService>();
  const CurrencyReward dollar{.DollarValue = 1, .ApplySegmentation = true};
  const auto value = [&] { return game.Get<CurrencyLevelConverter>().GetValue(dollar).Value(); };
  levels.SetLevel(10);
  EXPECT_EQ(value(), 1100);
  game.context->UserData().Get<ShopUserData>()->SetPayingUser();
  segmentation.OnBecamePayer();
  EXPECT_EQ(value(), 1100) << "before the first step of the table";
  levels.SetLevel(30);
  EXPECT_EQ(value(), 1200) << "the floor: a quarter of the growth since the first payment";
  settings.MinimalCurrencyIncrease = -1;
  levels.SetLevel(41);
  EXPECT_EQ(value(), 2550);
  levels.SetLevel(5);
  EXPECT_EQ(value(), 1050) << "below the level of the first payment";
}

}  // namespace
}  // namespace velmora
