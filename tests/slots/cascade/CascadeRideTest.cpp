#include "HasContent.h"
#include "slots/cascade/ZorvathFeatureGameContext.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class CascadeRideTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    slot = std::make_unique<HeadlessSlot>(*game, "FireMountain");
  }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
};

TEST_F(CascadeRideTest, ThreeScattersBringMoreAndBombsMultiplyEachSpin) {
  FeatureSlotModule& module = *slot->services->Get<FeatureSlotModule>();
  auto& ride = dynamic_cast<ZorvathFeatureGameContext&>(*module.Context());
  int extensions = 0, bombs = 0;
  const auto spin = [&] {
    slot->context->Win().ProcessCurrentWin();  // nobody shows it here
    slot->slot->NewSpin();
    return std::dynamic_pointer_cast<SpinResultSequence>(slot->context->CurrentSpin()->Result());
  };
  for (int i = 0; i < 300; ++i) {
    module.StartFeatureGame();
    const auto trigger = spin();
    ASSERT_EQ(ride.Settings.GetFeatureSpinCountConfig(*trigger, false)->FeatureSpinCount, 10);
    ASSERT_EQ(trigger->Last().GetWinSymbolsCoordinates().size(), 4u);
    ASSERT_TRUE(ride.ShouldTrigger());
    ride.ActivateFeatureGame();
    for (int left = 10; left > 0; --left) {
      const auto result = spin();
      const auto* more = ride.Settings.GetFeatureSpinCountConfig(*result, true);
      ASSERT_EQ(ride.ShouldTrigger(), more != nullptr);
      if (more) {
        left += more->FeatureSpinCount;
        ++extensions;
        EXPECT_EQ(result->Last().GetWinSymbolsCoordinates().size(), 3u) << "they step forward";
      }
      WinMultiplier win;
      for (const auto& step : result->sequence) win += step->winMultiplier;
      if (!result->winModifiers.empty()) {
        const auto& sum = dynamic_cast<const WinModifierSumMultiplier&>(*result->winModifiers[0]);
        ASSERT_GE(sum.MultiplierSum(), WinMultiplier{200});
        win = win * sum.MultiplierSum();
        ++bombs;
      }
      ASSERT_EQ(result->TotalWinMultiplier(), win);
    }
    ASSERT_EQ(ride.ComingWin(CurrencyValue::Coins(100)).Value, 0) << "all were played";
    ride.Deactivate();
  }
  EXPECT_GT(extensions, 30);
  EXPECT_GT(bombs, 300);
}

using CascadeRideSettingsTest = GameSettingsTest;

TEST_F(CascadeRideSettingsTest, AreRefusedWithTheReason) {
  const SlotSettings& slot = Setting<SlotSettings>("FireMountain");
  auto& ride = Setting<ZorvathFeatureGameModuleSettings>("FreeSpins");
  const auto open = [&] { ride.CreateModule(slot, 1); };
  EXPECT_NO_THROW(open());
  const auto isRefused = [&](auto& field, auto wrong, const char* reason) {
    const auto right = std::exchange(field, wrong);
    EXPECT_THAT(open, ThrowsMessage<std::runtime_error>(HasSubstr(reason)));
    field = right;
  };
  isRefused(ride.StartFeatureSymbolCount.Items[0].Item.SymbolCount, 3,
            "StartFeatureSymbolCount: an ordinary spin may show 3 scatters, too");
  isRefused(ride.ExtendFeatureSymbolCount.Items[0].Item.SymbolCount, 2,
            "ExtendFeatureSymbolCount: an ordinary spin may show 2 scatters, too");
  isRefused(ride.StartFeatureSymbolCount.Items[0].Item.SymbolCount, 7, "the number of reels");
  auto twice = ride.StartFeatureSymbolCount;
  twice.Items.push_back(twice.Items[0]);
  isRefused(ride.StartFeatureSymbolCount, twice, "4 scatters bring two numbers of free spins");
  isRefused(ride.BombMultipliersConfig, SimpleRandomSelectorSetup<WinMultiplier>(),
            "BombMultipliersConfig: is empty");
  isRefused(ride.FeatureBrainID, BrainArchetypeID(), "FeatureBrainID: names no archetype");

  for (const char* symbol : {"Ammonite", "Leaf", "Footprint", "Fangs"}) {
    Setting<SlotSymbolSettings>(symbol).Occurences.front().Count = 2;
  }
  EXPECT_THAT([&] { slot.CreateComponentLocator(); },
              ThrowsMessage<std::runtime_error>(HasSubstr("Symbols: too few symbols")));
}

}  // namespace
}  // namespace velmora
