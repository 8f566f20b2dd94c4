#include "slots/outcome/prototypes/RandomPrototypeGenerator.h"

#include <gtest/gtest.h>

#include "slots/outcome/TestSlot.h"

namespace velmora {
namespace {

using enum SymbolType;

TEST(RandomPrototypeGeneratorTest, KeepsTheLimitsOfEverySymbol) {
  TestSlot slot(5, 3);
  slot.Add("A", Classic);
  slot.Add("few", Classic).MaxCount = 2;
  slot.Add("one", Classic).MaxCountPerCylinder = 1;
  auto& middle = slot.Add("middle", Wild);
  middle.MinCylinderIndex = 1;
  middle.MaxCylinderIndex = 3;
  middle.PerCylinderLimit = {{2, 2}};
  auto& late = slot.Add("late", Classic);
  late.MinCylinderIndex = 2;

  RandomPrototypeGenerator generator(slot.rules, 3), twin(slot.rules, 3);
  std::vector<std::size_t> most(5);
  for (int i = 0; i < 2000; ++i) {
    const auto grid = generator.GetPrototype(i % 2 ? 1.0f : 0.2f);
    ASSERT_EQ(*twin.GetPrototype(i % 2 ? 1.0f : 0.2f), *grid);
    for (int symbol = 0; symbol < 5; ++symbol) {
      most[symbol] = std::max(most[symbol], grid->GetSymbolCoordinates(symbol).size());
    }
    ASSERT_LE(grid->GetSymbolCoordinates(1).size(), 2u);
    for (int x = 0; x < 5; ++x) {
      const auto count = [&](int symbol) { return std::ranges::count(grid->Cylinder(x), symbol); };
      ASSERT_EQ(count(SymbolGrid::EMPTY_SYMBOL), 0);
      ASSERT_LE(count(2), 1);
      ASSERT_LE(count(3), x == 0 || x == 4 ? 0 : x == 2 ? 2 : 3);
      ASSERT_LE(count(4), x < 2 ? 0 : 3);
    }
  }
  EXPECT_EQ(most[2], 5u);
  EXPECT_GE(most[3], 7u);
  EXPECT_GE(most[4], 8u);
}

TEST(RandomPrototypeGeneratorTest, WeightsAndRunsShapeTheGrid) {
  TestSlot slot(5, 3);
  for (const char* name : {"A", "B", "C"}) slot.Add(name, Classic);
  RandomPrototypeGenerator generator(slot.rules, 1);
  generator.WithWeights({{0, 1}, {1, 100}, {2, 1}});
  std::size_t favourites = 0;
  for (int i = 0; i < 100; ++i) {
    favourites += generator.GetPrototype(1.0f)->GetSymbolCoordinates(1).size();
  }
  EXPECT_GT(favourites, 1400u);
  // Without changes the first symbol fills the grid.
  EXPECT_EQ(generator.GetPrototype(0.0f)->GetSymbolCoordinates(1).size() % 15, 0u);

  TestSlot tight(5, 3);
  tight.Add("A", Classic).MaxCount = 14;
  EXPECT_THROW(RandomPrototypeGenerator(tight.rules, 1).GetPrototype(1.0f), std::runtime_error);
}

}  // namespace
}  // namespace velmora
