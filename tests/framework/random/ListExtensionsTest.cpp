#include "framework/random/ListExtensions.h"

#include <gtest/gtest.h>

#include <set>

namespace velmora {
namespace {

TEST(ListExtensionsTest, PicksReplayFromTheirSeed) {
  const std::vector<int> ten = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
  SeedRandom random(42), twin(42);
  EXPECT_EQ(SelectRandom(ten, &random), 6);

  // An empty list takes no draw, an empty set does.
  EXPECT_EQ(SelectRandom(std::vector<int>{}, &random), 0);
  twin.Next();
  EXPECT_EQ(random.Next(), twin.Next());
  EXPECT_EQ(SelectRandom(std::set<int>{}, &random), 0);
  twin.Next();
  EXPECT_EQ(random.Next(), twin.Next());

  const std::vector<int> shuffled = Shuffle(ten, &random);
  EXPECT_EQ(shuffled, Shuffle(ten, &twin));
  EXPECT_NE(shuffled, ten);
  EXPECT_TRUE(std::ranges::is_permutation(shuffled, ten));

  std::vector<int> bag = {1, 2, 1};
  while (!bag.empty()) PickRandom(bag);
}

TEST(ListExtensionsTest, EndsAndSmallest) {
  std::vector<int> list = {3, 1, 1};
  const std::string names[] = {"ccc", "a", "b"};
  EXPECT_EQ(GetMinBy(names, &std::string::size), "a");
  EXPECT_THROW(GetMinBy(std::vector<int>{}, std::identity{}), std::out_of_range);
  EXPECT_EQ(Peek(list), 1);
  for (const int expected : {1, 1, 3, 0}) EXPECT_EQ(PopLast(list), expected);
  EXPECT_EQ(IndexOf(names, "b"), 2);
  EXPECT_EQ(IndexOf(names, "x"), -1);
}

}  // namespace
}  // namespace velmora
