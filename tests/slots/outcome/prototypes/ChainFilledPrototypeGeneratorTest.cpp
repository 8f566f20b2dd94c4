#include "slots/outcome/prototypes/ChainFilledPrototypeGenerator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "slots/outcome/TestSlot.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using Cell = TypedSymbolSuperposition<int>;

TEST(ChainFilledPrototypeGeneratorTest, TellsWhatVanishedFellAndDroppedIn) {
  TestSlot slot(2, 3);
  for (const char* name : {"A", "B", "C", "D"}) slot.Add(name, SymbolType::Classic);
  ChainFilledPrototypeGenerator<Cell> generator(
      slot.rules, [&] { return std::make_unique<Cell>(slot.rules); }, true);
  EXPECT_EQ(generator.SymbolCache().Size(), 12u);
  {
    LogCapture log;
    EXPECT_EQ(generator.GenerateChainedPrototype(), nullptr) << "the cells are still open";
    EXPECT_THAT(log.Lines(), ElementsAre("Cannot generate prototype with unset symbols!"));
  }

  for (int round = 0; round < 3; ++round) {  // the cells are used again
    generator.Reset();
    auto& first = generator.CurrentPrototype();
    for (int row = 0; row < 3; ++row) {
      first.GetSymbol({0, row})->SetSymbol(row, true);
      first.GetSymbol({1, row})->SetSymbol(0, true);
    }
    Cell& waiting = *first.fillingCylinders[0].PushNewTopSymbol().symbol;
    waiting.SetSymbol(3, true);
    waiting.typedSymbolData = 7;
    auto& second = generator.CloneCurrentToNextInChain();
    EXPECT_EQ(second.RemoveSymbols([](const Cell& cell) { return cell.finalSymbolID == 1; }), 1);

    const auto chain = generator.GenerateChainedPrototype();
    ASSERT_TRUE(chain && chain->nextPrototype);
    EXPECT_EQ(chain->ToText(), "2 | 0\n1 | 0\n0 | 0\n");
    EXPECT_EQ(chain->nextPrototype->ToText(), "3 | 0\n2 | 0\n0 | 0\n");
    EXPECT_EQ(std::any_cast<int>(chain->nextPrototype->GetSymbolData({0, 2})), 7);
    EXPECT_EQ(chain->transformations.ToText(),
              "[Clear Symbol Transformation: [[0,1]]\n"
              "Move Symbol Transformation: [[0,2]] -> [[0,1]]\n"
              "Insert Overwrite Symbol Transformation: (3) [[0,3]] -> [[0,2]]]");
    EXPECT_TRUE(chain->nextPrototype->transformations.items.empty());
    EXPECT_EQ(generator.SymbolCache().Size(), 12u);
  }
}

}  // namespace
}  // namespace velmora
