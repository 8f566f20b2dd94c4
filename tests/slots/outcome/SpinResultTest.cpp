#include "slots/outcome/SpinResult.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "framework/random/SeedRandom.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SymbolGridMask.h"

namespace velmora {
namespace {

constexpr int kTrigger = 7;

std::shared_ptr<SpinResult> FirstCylinderWins() {
  auto grid = std::make_shared<SymbolGrid>(5, 3);
  for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) grid->SetSymbol(cell, 1);
  auto result = std::make_shared<SpinResult>(grid);
  WinDefinition& win = result->winDefinitions.emplace_back();
  win.basicWin = {200};
  win.winningSymbols = {{0, 0}, {0, 1}, {0, 2}};
  result->winMultiplier = {200};
  return result;
}

TEST(SpinResultTest, TriggerSymbolsGoWhereTheyMay) {
  struct Case {
    int wanted;
    bool oneSymbolPerRow, onlyLoseSymbols;
    int shown, onWinningCells;
  };
  for (const Case& test :
       {Case{4, false, false, 4, 0}, Case{15, false, false, 15, 3}, Case{15, false, true, 12, 0},
        Case{9, true, false, 5, 1}, Case{9, true, true, 4, 0}, Case{0, false, false, 0, 0}}) {
    for (int seed = 0; seed < 20; ++seed) {
      SeedRandom random(seed);
      const auto result = FirstCylinderWins();
      result->EnsureMinSymbolCount(kTrigger, test.wanted, random, test.oneSymbolPerRow,
                                   test.onlyLoseSymbols);
      int onWinningCells = 0;
      const SymbolCoordinatesSet shown = result->grid->GetSymbolCoordinates(kTrigger);
      for (const SymbolCoordinates cell : shown) onWinningCells += cell.X == 0;
      ASSERT_EQ(static_cast<int>(shown.size()), test.shown) << test.wanted;
      ASSERT_EQ(onWinningCells, test.onWinningCells) << test.wanted;
    }
  }
}

TEST(SpinResultTest, MultipliersReachEveryWin) {
  const auto result = FirstCylinderWins();
  const auto copy = result->Clone();
  result->ApplyWinMultiplier({150});
  EXPECT_EQ(result->winMultiplier.Percent, 300);
  EXPECT_EQ(result->winDefinitions[0].TotalWin().Percent, 300);
  EXPECT_EQ(copy->winDefinitions[0].TotalWin().Percent, 200);

  SpinResultSequence sequence(result->grid);
  sequence.sequence = {result, copy};
  EXPECT_EQ(sequence.TotalWinMultiplier().Percent, 500);
  sequence.winModifiers = {std::make_shared<WinModifierSumMultiplier>(
      WinMultiplier{500}, std::vector<SymbolCoordinates>{{1, 1}, {3, 0}},
      std::vector<WinMultiplier>{{200}, {300}})};
  EXPECT_EQ(sequence.TotalWinMultiplier().Percent, 2500);
  EXPECT_TRUE(sequence.GetWinSymbolsCoordinates().Contains({3, 0}));
  EXPECT_EQ(sequence.GetLoseSymbolsCoordinates().size(), 13u);
}

TEST(SymbolGridMaskTest, KnowsItsFigure) {
  const auto mask = engine::FromJson<SymbolGridMask>(
      R"({"Coords":[{"X":0,"Y":0},{"X":1,"Y":1},{"X":0,"Y":0}]})", "mask");
  EXPECT_TRUE(mask.IsMatch({{1, 1}, {0, 0}}));
  EXPECT_FALSE(mask.IsMatch({{0, 0}, {1, 1}, {2, 2}}));

  const auto result = FirstCylinderWins();
  EXPECT_FALSE(mask.IsMatch(*result->grid, kTrigger));
  mask.SetSymbol(*result->grid, kTrigger);
  EXPECT_TRUE(mask.IsMatch(*result->grid, kTrigger));
  const auto symbol = engine::Make<SlotSymbolSettings>();
  for (int i = 0; i < 2; ++i) mask.EnsureExistingWinDefinition(*result, *symbol);
  ASSERT_EQ(result->winDefinitions.size(), 2u);
  EXPECT_EQ(result->winDefinitions[1].TotalWin().Percent, 0);
}

TEST(SymbolGridTest, KnowsItsCells) {
  SymbolGrid grid(2, 2, true);
  EXPECT_TRUE(grid.SetSymbol({1, 0}, 4));
  EXPECT_TRUE(grid.SetSymbolData({1, 0}, 5));
  for (const SymbolCoordinates outside :
       {SymbolCoordinates{2, 0}, {0, 2}, {-1, 0}, SymbolCoordinates::None}) {
    EXPECT_FALSE(grid.SetSymbol(outside, 1));
    EXPECT_EQ(grid.GetSymbol(outside), SymbolGrid::EMPTY_SYMBOL);
    EXPECT_FALSE(grid.GetSymbolData(outside).has_value());
  }
  EXPECT_EQ(grid.ToText(), "_ | _\n_ | 4\n");
  const auto clone = grid.Clone();
  EXPECT_EQ(*clone, grid);
  EXPECT_FALSE(clone->GetSymbolData({1, 0}).has_value());
}

}  // namespace
}  // namespace velmora
