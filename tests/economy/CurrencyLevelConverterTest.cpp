#include "economy/CurrencyLevelConverter.h"

#include "slots/outcome/GameSettingsTest.h"

namespace velmora {
namespace {

using enum CurrencyRewardType;

class CurrencyLevelConverterTest : public GameSettingsTest {
 protected:
  CurrencyLevelConverterTest() {
    General().RoundingSettings->ResourceRoundingTable.clear();
    General().CurrencyConversionRates->BaseDollarValue = 100;
    General().CurrencyConversionRates->DollarIncrementIntervals = {{10, 1, 1}, {50, 5, 10}};
  }
  std::int64_t Value(const CurrencyReward& reward, int level) {
    return context->Services().Get<ICurrencyConversionService>()->GetValue(reward, level).Value();
  }
};

TEST_F(CurrencyLevelConverterTest, AmountsGrowWithTheLevel) {
  CurrencyReward reward;
  reward.DollarValue = 1;
  const std::pair<int, int> coinsPerDollar[] = {{0, 100},  {1, 101},  {10, 110},
                                                {12, 110}, {15, 120}, {60, 190}};
  for (const auto& [level, coins] : coinsPerDollar) EXPECT_EQ(Value(reward, level), coins) << level;
  reward.DollarValue = 0.5f;
  EXPECT_EQ(Value(reward, 15), 60);

  reward.Type = ScaledDollarIntervals;
  reward.DollarIncrementIntervals = {{20, 10, 0.1f}};
  EXPECT_EQ(Value(reward, 10), 66);  // 0.6 dollars at 110

  reward.Type = ScaledValueIntervals;
  reward.CurrencyValue = 1000;
  // The row after an empty one counts from level 10, once it is passed from level 0.
  reward.ValueIncrementIntervals = {{10, 1, 1}, {0, 0, 0}, {20, 1, 100}};
  const std::pair<int, int> amounts[] = {{0, 1000}, {10, 1010}, {15, 1510}, {21, 3010}};
  for (const auto& [level, amount] : amounts) EXPECT_EQ(Value(reward, level), amount) << level;

  reward.Type = CurrencyRewardType::Value;
  EXPECT_EQ(Value(reward, 60), 1000);
}

TEST_F(CurrencyLevelConverterTest, DollarsAreExactAndPayersGetTheirShare) {
  General().CurrencyConversionRates->BaseDollarValue = 100000;
  player->level = 0;
  player->segmentation = 1.5;
  CurrencyReward reward;
  reward.DollarValue = 0.7f;
  EXPECT_EQ(Value(reward, -1), 70000);
  reward.ApplySegmentation = true;
  EXPECT_EQ(Value(reward, -1), 105000);
  reward.Type = CurrencyRewardType::Value;
  reward.CurrencyValue = 10;
  EXPECT_EQ(Value(reward, -1), 10);
  for (const auto& [dollars, coins] :
       {std::pair{4.99f, 499000}, {0.01f, 1000}, {1234.567f, 123456700}}) {
    EXPECT_EQ(DollarAmount(dollars).Convert(100000), coins);
  }
  EXPECT_THROW(DollarAmount(1e14f).Convert(1'000'000'000), std::overflow_error);
}

TEST_F(CurrencyLevelConverterTest, LargeAmountsEndInZeros) {
  RoundingSettings& rounding = *General().RoundingSettings;
  rounding.ResourceRoundingTable = {{100, 5}, {500, 10}, {900, 50}};
  const std::pair<int, int> cases[] = {{97, 95},   {98, 100},  {247, 245}, {248, 250}, {624, 620},
                                       {626, 630}, {955, 950}, {940, 950}, {-7, -5}};
  for (const auto& [count, rounded] : cases) EXPECT_EQ(rounding.Round(count), rounded) << count;
}

TEST_F(CurrencyLevelConverterTest, CurrenciesDontMix) {
  const CurrencyValue coins = CurrencyValue::Coins(1250);
  const CurrencyValue stars = {Setting<CurrencySettings>("Stars"), 3};
  EXPECT_THROW(coins + stars, std::invalid_argument);
  EXPECT_EQ(CurrencyValue() + stars, stars);
  EXPECT_EQ((coins - coins * 2).Value, -1250);
  EXPECT_EQ((coins * WinMultiplier{250}).Value, 3125);
  EXPECT_EQ((coins / 0).Value, 0);

  using enum CurrencyFormatType;
  const CurrencyValue many = CurrencyValue::Coins(12'345'678);
  const std::pair<CurrencyFormatType, const char*> texts[] = {{Long, "12,345,678"},
                                                              {Short, "12M"},
                                                              {SemiShort, "12,345,678"},
                                                              {ShortDecimal, "12.3M"},
                                                              {Custom, "12,345,678"}};
  for (const auto& [format, text] : texts) EXPECT_EQ(many.FormatValue(format), text);
  EXPECT_EQ(coins.FormatValue(Long, CurrencyIconSize::Small), "<sprite=items/coin> 1,250");
  EXPECT_EQ(CurrencyValue({}, 1250).ToText(), "1,250");
}

}  // namespace
}  // namespace velmora
