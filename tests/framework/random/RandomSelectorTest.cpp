#include <gtest/gtest.h>

#include "framework/random/DynamicRandomSelector.h"
#include "framework/random/RandomSelectorBuilder.h"

namespace velmora {
namespace {

TEST(RandomSelectorTest, ANumberFallsOnTheItemThatOwnsIt) {
  const std::vector<float> distribution = {0.25f, 1.0f};
  DynamicRandomSelector<char> selector(3);
  selector.Add('-', 0);
  selector.Add('A', 1);
  selector.Add('B', 3);
  EXPECT_EQ(selector.ItemCount(), 2u);
  EXPECT_THROW(selector.SelectRandomItem(), std::logic_error);
  selector.Build();

  const std::pair<float, std::size_t> cases[] = {{0, 0}, {0.25f, 0}, {0.2500001f, 1}, {1, 1}};
  for (const auto& [number, index] : cases) {
    EXPECT_EQ(RandomMath::SelectIndexLinearSearch(distribution, number), index) << number;
    EXPECT_EQ(RandomMath::SelectIndexBinarySearch(distribution, number), index) << number;
    EXPECT_EQ(selector.SelectRandomItem(number), "AB"[index]) << number;
  }
}

TEST(RandomSelectorTest, BothSearchesAgreeAndPicksFollowTheWeights) {
  RandomSelectorBuilder<int> builder;
  DynamicRandomSelector<int> selector(7);
  std::vector<float> distribution;
  for (int i = 1; i <= 60; ++i) {
    builder.Add(i, static_cast<float>(i));
    selector.Add(i, static_cast<float>(i));
    distribution.push_back(static_cast<float>(i));
  }
  RandomMath::BuildCumulativeDistribution(distribution);
  const auto frozen = builder.Build(7);
  selector.Build();
  std::vector<int> counts(61);
  for (int i = 0; i < 183000; ++i) {
    const float number = SeedRandom(i).Value();
    const auto index = RandomMath::SelectIndexLinearSearch(distribution, number);
    ASSERT_EQ(RandomMath::SelectIndexBinarySearch(distribution, number), index);
    ASSERT_EQ(frozen->SelectRandomItem(number), static_cast<int>(index) + 1);
    ++counts[selector.SelectRandomItem()];
  }
  for (const int item : {1, 20, 60}) EXPECT_NEAR(counts[item], item * 100, 40 + item * 5);
  EXPECT_THROW(builder.Build(), std::out_of_range) << "the builder is empty after a build";
}

TEST(RandomSelectorTest, SeedsRepeatAndGoOn) {
  DynamicRandomSelector<int> a(11), b(11);
  for (int i = 0; i < 10; ++i) {
    a.Add(i, 1);
    b.Add(i, 1);
  }
  const auto draws = [](auto& selector) {
    std::vector<int> items;
    for (int i = 0; i < 20; ++i) items.push_back(selector.SelectRandomItem());
    return items;
  };
  a.Build();
  b.Build();
  const auto first = draws(a);
  EXPECT_EQ(draws(b), first);
  a.Build();
  b.Build(11);
  EXPECT_EQ(draws(b), first);
  EXPECT_NE(draws(a), first);
}

TEST(RandomSelectorTest, TablesToBeginWith) {
  EXPECT_EQ(RandomMath::IdentityList(3), (std::vector<float>{0, 1, 2}));
  SubtractiveGenerator random(5);
  std::vector<float> weights = RandomMath::RandomWeightsList(random, 100);
  ASSERT_EQ(weights.size(), 100u);
  std::ranges::sort(weights);
  EXPECT_GT(weights.front(), 0);
  EXPECT_LT(weights.front(), 0.2f);
  EXPECT_GT(weights.back(), 0.8f);
  EXPECT_LE(weights.back(), 1);
}

}  // namespace
}  // namespace velmora
