#include "framework/random/SeedRandom.h"

#include <gtest/gtest.h>

#include <limits>

namespace velmora {
namespace {

constexpr std::int32_t kLowest = std::numeric_limits<std::int32_t>::min();
constexpr std::int32_t kHighest = std::numeric_limits<std::int32_t>::max();

std::vector<std::int32_t> FirstDraws(std::int32_t seed, int count = 3) {
  SeedRandom random(seed);
  std::vector<std::int32_t> draws;
  for (int i = 0; i < count; ++i) draws.push_back(random.Next());
  return draws;
}

TEST(SeedRandomTest, EachSeedGivesItsNumbersToTheBit) {
  EXPECT_EQ(FirstDraws(42), (std::vector{1434747710, 302596119, 269548474}));
  EXPECT_EQ(FirstDraws(0), (std::vector{1559595546, 1755192844, 1649316166}));
  EXPECT_EQ(FirstDraws(1)[0], 534011718);
  EXPECT_EQ(FirstDraws(-1), FirstDraws(1));
  EXPECT_EQ(FirstDraws(kLowest, 100), FirstDraws(kHighest, 100));

  SeedRandom random(42);
  for (const int expected : {6, 1, 1, 5, 1, 2, 7, 5}) EXPECT_EQ(random.Range(0, 10), expected);
}

TEST(SeedRandomTest, RangesKeepTheirEndsAndTheirNumberOfDraws) {
  SeedRandom random(42), twin(42);
  EXPECT_EQ(random.Range(7, 7), 7);
  EXPECT_THROW(random.Range(10, 3), std::out_of_range);
  random.Range(kLowest, kHighest);  // wider than one draw
  for (int i = 0; i < 3; ++i) twin.Next();
  EXPECT_EQ(random.Next(), twin.Next());

  for (int i = 0; i < 10000; ++i) {
    const float value = random.Value();
    ASSERT_TRUE(value >= 0 && value <= 1);
    const std::int32_t wide = random.Range(-2000000000, 2000000000);
    ASSERT_TRUE(wide >= -2000000000 && wide < 2000000000);
  }
}

TEST(SeedRandomTest, AFreshSeedIsToldAndCanBeRepeated) {
  SeedRandom fresh;
  EXPECT_EQ(FirstDraws(fresh.Seed())[0], fresh.Next());
  SeedRandom::SeedFreshSeeds(5);
  const std::int32_t seed = SeedRandom().Seed();
  EXPECT_NE(SeedRandom().Seed(), seed);
  SeedRandom::SeedFreshSeeds(5);
  EXPECT_EQ(SeedRandom().Seed(), seed);
}

}  // namespace
}  // namespace velmora
