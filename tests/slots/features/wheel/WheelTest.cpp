#include "slots/features/FeatureGameTest.h"
#include "slots/features/wheel/WheelFeatureGameContext.h"

namespace velmora {
namespace {

class WheelTest : public FeatureGameTest {
 protected:
  WheelTest() : FeatureGameTest("CrownJewels") {}

  void Open() override {
    FeatureGameTest::Open();
    wheel = dynamic_cast<WheelFeatureGameContext*>(module->Context().get());
  }
  // Opens the slot with other settings; the test's end unloads them.
  template <typename Change>
  void OpenWith(Change change) {
    auto& settings = const_cast<WheelFeatureGameSettings&>(wheel->Settings);
    slot = nullptr;
    change(settings);
    Open();
  }
  int ScattersShown() const {
    const SymbolGrid& grid = *slot->context->CurrentSpin()->Result()->grid;
    const int scatter = wheel->Settings.TriggerSymbols[0]->SymbolIndex;
    return static_cast<int>(grid.GetSymbolCoordinates(scatter).size());
  }
  // Plays one game. Returns how many turns it had.
  int PlayRide() {
    const std::int64_t due = BeginRide();
    EndRide();
    if (wheel->Settings.PregenerateFeatureRide) {
      EXPECT_EQ(game->Coins(), due);
    }
    return wheel->CurrentSpinCount();
  }

  engine::Ref<WheelFeatureGameContext> wheel;
};

TEST_F(WheelTest, BeginsWithAFigureAndPaysWhatItHasDrawn) {
  std::set<int> seen;
  for (int i = 0; i < 100 && !HasFailure(); ++i) {
    const int turns = PlayRide();
    const SymbolGrid& grid = *slot->context->CurrentSpin()->Result()->grid;
    EXPECT_EQ(wheel->Settings.GetPrototypeSpinCount(grid), turns);
    EXPECT_EQ(ScattersShown(), turns + 2);
    seen.insert(turns);
  }
  EXPECT_THAT(seen, testing::ElementsAre(1, 2, 3));
}

TEST_F(WheelTest, OtherSpinsShowNoMoreThanOneScatter) {
  int shown = 0;
  for (int i = 0; i < 100; ++i) {
    slot->slot->NewSpin();
    slot->context->Win().ClearWin();
    if (wheel->ShouldTrigger()) {
      wheel->Deactivate();
      continue;
    }
    ASSERT_LE(ScattersShown(), 1);
    shown += ScattersShown();
  }
  EXPECT_GT(shown, 0);
}

TEST_F(WheelTest, SlicesAddTurnsUpToALimit) {
  for (const bool isDecidedBefore : {true, false}) {
    OpenWith([&](WheelFeatureGameSettings& settings) {
      settings.PregenerateFeatureRide = isDecidedBefore;
      settings.PrototypeMaskWheelConfigs.resize(1);
      for (std::size_t i = 1; i < settings.WheelItems.size(); ++i) {
        settings.WheelItems[i].IsExtraSpinItem = true;
        settings.WheelItems[i].ExtraSpinCount = 2;
        settings.WheelItems[i].Win = {};
      }
    });
    // Nearly every slice adds two turns to the one that it took.
    int most = 0;
    for (int i = 0; i < 5; ++i) most = std::max(most, PlayRide());
    EXPECT_EQ(most, 1 + 2 * wheel->Settings.MaxExtraSpinCount) << isDecidedBefore;
  }
}

TEST_F(WheelTest, RefusesWhatCantWork) {
  auto& settings = const_cast<WheelFeatureGameSettings&>(wheel->Settings);
  const auto figures = settings.PrototypeMaskWheelConfigs;
  const auto slices = settings.WheelItems;
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"TriggerSymbols: is empty", [&] { settings.TriggerSymbols.clear(); }},
      {"the weights sum to nothing", [&] { settings.PrototypeMaskWheelConfigs.clear(); }},
      {"SpinCount must be at least 1",
       [&] { settings.PrototypeMaskWheelConfigs[0].SpinCount = 0; }},
      {"a Mask is empty or beyond the grid",
       [&] { settings.PrototypeMaskWheelConfigs[0].Mask = {}; }},
      {"no slice ends the game: all add turns",
       [&] {
         for (WheelItemConfig& slice : settings.WheelItems) slice.IsExtraSpinItem = true;
       }},
  };
  const auto symbols = settings.TriggerSymbols;
  for (const auto& [told, spoil] : cases) {
    spoil();
    try {
      slot->settings->CreateSlot();
      ADD_FAILURE() << told;
    } catch (const std::exception& error) {
      EXPECT_THAT(error.what(), testing::HasSubstr("CrownJewels/Modules/Wheel: "));
      EXPECT_THAT(error.what(), testing::HasSubstr(told));
    }
    settings.TriggerSymbols = symbols;
    settings.PrototypeMaskWheelConfigs = figures;
    settings.WheelItems = slices;
  }
}

}  // namespace
}  // namespace velmora
