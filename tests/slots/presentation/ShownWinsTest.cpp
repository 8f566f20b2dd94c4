#include "engine/time/FrameLoop.h"
#include "framework/app/VeylEventsHandler.h"
#include "framework/random/SeedRandom.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/lines/SimpleSlotWinLineAnimationProvider.h"
#include "slots/presentation/wins/ShownWins.h"

namespace velmora {
namespace {

class ShownWinsTest : public GameSettingsTest {};

TEST_F(ShownWinsTest, WhatIsShownIsWhatIsPaid) {
  for (const char* name : {"GoldenOrchard", "CrownJewels"}) {
    SCOPED_TRACE(name);
    const auto& slot = Setting<SlotSettings>(name);
    const auto components = slot.CreateComponentLocator();
    const auto processor = components->GetComponent<IWinProcessor>(slot.WinProcessorID);
    const auto& profile = *slot.AnimationProfile.GetProfile().WinLinesProfile.GetSettings();
    SeedRandom random(7);
    size_t mostWins = 0, mostShown = 0;
    for (int i = 0; i < 500; ++i) {
      // Few symbols, so that many of them win.
      const auto grid = std::make_shared<SymbolGrid>(5, 3);
      for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
        grid->SetSymbol(cell, random.Range(0, 3) == 0 ? 8 : random.Range(0, 3));
      }
      const auto result = processor->ProcessWinnings(grid);
      const auto shown = GetShownWins(*result, slot, profile);
      WinMultiplier sum;
      SymbolCoordinatesSet cells;
      for (const WinDefinition& win : shown->winDefinitions) {
        sum += win.TotalWin();
        cells.AddRange(win.winningSymbols);
      }
      EXPECT_EQ(sum, result->winMultiplier);
      EXPECT_EQ(cells.size(), result->GetWinSymbolsCoordinates().size());
      mostWins = std::max(mostWins, result->winDefinitions.size());
      mostShown = std::max(mostShown, shown->winDefinitions.size());
    }
    // A grid of Crown Jewels has too many wins to tell one by one.
    EXPECT_EQ(mostShown < mostWins, profile.GroupBySymbol);
  }
}

TEST_F(ShownWinsTest, TakeTheirTimeInASlotWithoutLines) {
  context->SetVeylEvents(engine::Make<VeylEventsHandler>());
  const auto slot =
      engine::Make<SimpleSlotContext>(context, Setting<SlotSettings>("GoldenOrchard"));
  const SimpleSlotWinLineAnimationProvider lines(engine::Make<SlotPresentation>(
      engine::Ref<ISlotContext>(*slot), BasicSlotAnimationProviderSetup()));
  for (const auto& [command, seconds] :
       {std::pair(lines.ShowAllLinesAtOnceCommand({}), 0.7), {lines.ShowLineCommand(0), 1.1}}) {
    const engine::Task<> wins = command->PlayAsync();
    engine::Frames().Run(seconds - 0.1);
    EXPECT_FALSE(wins.IsFinished());
    engine::Frames().Run(0.2);
    EXPECT_TRUE(wins.IsFinished());
  }
}

TEST(WinLinesTest, ShownTogetherTheyDontHideEachOther) {
  const auto line = [](std::initializer_list<SymbolCoordinates> cells) {
    return WinDefinition{.winningSymbols = cells};
  };
  const std::vector<WinDefinition> wins = {line({{0, 0}, {1, 0}, {2, 0}}),
                                           line({{0, 0}, {1, 0}, {2, 1}, {3, 1}}),
                                           line({{0, 0}, {1, 1}}), line({{0, 0}, {2, 0}, {4, 0}})};
  const auto shown = FilterWinlinesEvenly(wins, 1);
  ASSERT_EQ(shown.size(), 2u);
  EXPECT_EQ(shown[0].winningSymbols.size(), 4u);
  EXPECT_EQ(shown[1].winningSymbols.size(), 2u);
  EXPECT_EQ(FilterWinlinesEvenly(wins, 2).size(), 3u);
}

}  // namespace
}  // namespace velmora
