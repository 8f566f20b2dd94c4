#include "engine/task/ThreadPool.h"
#include "platform/IDevice.h"
#include "slots/features/buying/FeatureGamePurchase.h"
#include "slots/features/FeatureGameTest.h"
#include "slots/flooding/SpoilRides.h"
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"
#include "slots/flooding/SymbolFloodingFeatureRideGenerator.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/GameSettingsTest.h"

namespace velmora {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class FloodingRideTest : public FeatureGameTest {
 protected:
  FloodingRideTest() : FeatureGameTest("CloverField") {}

  void Open() override {
    FeatureGameTest::Open();
    ride = dynamic_cast<SymbolFloodingFeatureGameContext&>(*module->Context());
  }
  // The spin that brings a ride, which is ready then.
  std::shared_ptr<SpinResult> Draw() {
    module->StartFeatureGame();
    Spin();
    promised = ride->ComingWin(CurrencyValue::Coins(100)).Value;
    while (!ride->Ready()) {
      engine::FinishPoolWork();
      engine::Frames().Step(0);
    }
    return slot->context->CurrentSpin()->Result();
  }
  std::shared_ptr<SpinResult> Spin() {
    slot->context->Win().ClearWin();
    slot->slot->NewSpin();
    return slot->context->CurrentSpin()->Result();
  }

  engine::Ref<SymbolFloodingFeatureGameContext> ride;
  std::int64_t promised = 0;
};

TEST_F(FloodingRideTest, WinsWhatWasDrawnWithEachFloodFillingItsReels) {
  const SlotSettings& settings = *slot->settings;
  constexpr int kRides = 40;
  int close = 0, floods = 0, longRides = 0;
  for (int i = 0; i < kRides; ++i) {
    const auto trigger = Draw();
    ASSERT_TRUE(ride->Settings.IsStartPrototype(*trigger->grid));
    ASSERT_TRUE(ride->ShouldTrigger());
    const std::int64_t due = ride->ComingWin(CurrencyValue::Coins(100)).Value;
    close += std::abs(due - promised) <= promised / 10;
    ride->ActivateFeatureGame();
    std::int64_t won = 0;
    int runs = 1;
    for (int spins = 0; spins < runs * ride->Settings.FeatureSpins; ++spins) {
      won += Spin()->TotalWinMultiplier().Percent;
      const SymbolFloodingPrototype* spin = ride->Result();
      ASSERT_TRUE(spin);
      ASSERT_EQ(ride->ShouldTrigger(), ride->Settings.IsStartPrototype(*spin->CleanResult->grid));
      ASSERT_LE(std::ssize(spin->FloodedPrototypes), runs);
      const SymbolGrid& clean = *spin->CleanResult->grid;
      for (const FloodingPrototype& flood : spin->FloodedPrototypes) {
        ++floods;
        for (int x = 0; x < clean.Width(); ++x) {
          const bool isFlooded = std::ranges::count(clean.Cylinder(x), flood.FloodingSymbol) > 0;
          const auto count =
              std::ranges::count(flood.Result->grid->Cylinder(x), flood.FloodingSymbol);
          ASSERT_EQ(count, isFlooded ? clean.Height() : 0);
        }
        const SlotSymbolSettingId symbol = settings.GetSymbolId(flood.FloodingSymbol);
        const auto run = std::ranges::find(ride->FeatureSymbols, symbol);
        ASSERT_LT(run - ride->FeatureSymbols.begin(), runs) << "floods too early";
      }
      for (int run = 0; run < runs; ++run) {
        const SlotSymbolSettingId& symbol = ride->FeatureSymbols[run];
        int reels = 0;
        for (int x = 0; x < settings.SlotLayout.Size.x; ++x) {
          reels += std::ranges::count(clean.Cylinder(x), symbol->SymbolIndex) > 0;
        }
        ASSERT_EQ(std::ranges::count(spin->FloodedPrototypes, symbol->SymbolIndex,
                                     &FloodingPrototype::FloodingSymbol),
                  symbol->GetBestWinOccurenceWin(reels).IsWin())
            << "none that could flood stays as it is";
      }
      if (ride->ShouldTrigger()) {
        ride->Extend();
        ++runs;
      }
    }
    longRides += runs > 1;
    EXPECT_EQ(won, due);
    EXPECT_EQ(ride->ComingWin(CurrencyValue::Coins(100)).Value, 0) << "all were played";
    ride->Deactivate();
  }
  EXPECT_GE(close, kRides * 95 / 100);
  EXPECT_GT(floods, kRides);
  EXPECT_GT(longRides, 0);
}

TEST_F(FloodingRideTest, OneSeedGivesOneRide) {
  const auto wins = [&] {
    const auto generator = slot->services->Get<SymbolFloodingFeatureRideGenerator>();
    module->StartFeatureGame();
    const auto trigger = generator->GenerateFeatureRide(slot->slot->GetSpinResult(), 5);
    while (!ride->Ready()) {
      engine::FinishPoolWork();
      engine::Frames().Step(0);
    }
    std::vector<std::int64_t> all = {trigger->winMultiplier.Percent};
    ride->ActivateFeatureGame();
    for (auto spin = ride->GetCurrentFeaturePrototype(); spin && all.size() < 100;
         spin = ride->GetCurrentFeaturePrototype()) {
      all.push_back(spin->winMultiplier.Percent);
      Spin();
    }
    ride->Deactivate();
    return all;
  };
  slot->slot->Activate(WinTypeMultiplier());
  const auto first = wins();
  slot->slot->Activate(WinTypeMultiplier());
  EXPECT_GT(first.size(), 10u);
  EXPECT_EQ(wins(), first);
}

TEST_F(FloodingRideTest, PaysAllWhereverItIsLeft) {
  for (const int frames : {0, 1, 30, 300}) {
    slot->screens->onShow = [](ScreenType) { return engine::Delay(0.4); };
    BeginRide();
    for (int i = 0; i < frames; ++i) slot->Step();
    const IWinData& win = slot->context->Win();
    const std::int64_t due =
        game->Coins() +
        (win.TotalWin() + win.UnprocessedWin() + win.ComingWin()).TotalValue().Value;
    slot = nullptr;
    engine::Frames().Run(0.5);  // until no popup waits any more
    EXPECT_EQ(game->Coins(), due) << frames;
    Open();
  }
}

TEST_F(FloodingRideTest, ReturnsThePriceWhenNoneCanBeMade) {
  game->Get<LevelProgressService>().SetLevel(100);  // the next would pay, too
  SpoilRides(true);
  const std::int64_t before = game->Coins();
  const auto purchase = slot->services->Get<FeatureGamePurchase>();
  ASSERT_TRUE(purchase->Buy());
  EXPECT_LT(game->Coins(), before);
  purchase->Spin();
  slot->StepUntil([&] { return SpinNumber() > 0; });
  SpoilRides(false);
  EndRide();
  EXPECT_EQ(game->Coins(), before + slot->context->CurrentSpin()->Win().Value);
  EXPECT_FALSE(slot->presentation->ExitLocked());
}

using FloodingRideSettingsTest = GameSettingsTest;

TEST_F(FloodingRideSettingsTest, AreRefusedWithTheReason) {
  const SlotSettings& slot = Setting<SlotSettings>("CloverField");
  auto& ride = dynamic_cast<SymbolFloodingFeatureGameSettings&>(*slot.Modules->GetAll().back());
  const auto open = [&] { ride.CreateModule(slot, 1); };
  EXPECT_NO_THROW(open());
  const auto isRefused = [&](auto& field, auto wrong, const char* reason) {
    const auto right = std::exchange(field, wrong);
    EXPECT_THAT(open, ThrowsMessage<std::runtime_error>(HasSubstr(reason)));
    field = right;
  };
  isRefused(ride.FeatureSpins, 1, "FeatureSpins: must be at least 2");
  isRefused(ride.FeatureSpins, 2, "FeatureSpins: must be at least 3");
  isRefused(ride.MinTriggerSymbols, 4, "TriggerSymbolsCountSelector: must be from");
  isRefused(ride.MultiplierSelector, decltype(ride.MultiplierSelector)(),
            "MultiplierSelector: is empty");
  isRefused(ride.FeatureSymbolSelector, decltype(ride.FeatureSymbolSelector)(),
            "FeatureSymbolSelector: has too little for a ride that wins 15.00*");
  isRefused(ride.TriggerSymbol, SlotSymbolSettingId(), "TriggerSymbol: names no symbol");
  const auto setWeight = [&](float weight) {
    for (auto& runs : ride.ConsecutiveGamesSelector.Items) {
      dynamic_cast<BaseWeightItem&>(*runs).m_Weight = weight;
    }
  };
  setWeight(0);
  EXPECT_THAT(open, ThrowsMessage<std::runtime_error>(HasSubstr("ConsecutiveGamesSelector: has")));
  setWeight(1);
  auto& lines = slot.Components->GetSettings<WinLinesProcessorSettings>()->WinLines;
  isRefused(lines, std::vector<WinLineConfig>(), "needs a slot with pay lines");
}

// Its clipboard is no other program's.
class TestDevice final : public IDevice {
 public:
  std::string Id() override { return ""; }
  std::string AppVersion() const override { return "1"; }
  int BuildNumber() const override { return 1; }
  void CopyToClipboard(std::string_view text) override { m_Clipboard = text; }
  std::string ReadClipboard() override { return m_Clipboard; }
  bool OpenUrl(std::string_view) override { return false; }
  void Quit() override {}

 private:
  std::string m_Clipboard;
};

TEST_F(FloodingRideSettingsTest, ShareTheirWinsWithASpreadsheet) {
  const auto device = Device().Replace(std::make_shared<TestDevice>());
  auto& ride = Setting<SymbolFloodingFeatureGameSettings>("FreeSpins");
  const auto wins = [&] { return ride.MultiplierSelector.GetItems(); };
  const auto before = wins();
  ride.UpLoad();
  EXPECT_THAT(Device()->ReadClipboard(), testing::StartsWith("15\t10\n22\t20\n"));
  ride.Load();
  EXPECT_EQ(wins(), before);

  Device()->CopyToClipboard("win\n40\t2.5\r\n\n1\t2\t3\n");
  ride.Load();
  EXPECT_THAT(wins(), testing::ElementsAre(WinMultiplier{4000}));
  EXPECT_EQ(ride.MultiplierSelector.Items[0]->Weight(), 2.5f);

  for (const char* text : {"50\t1\n2.5\t1\n", "something else"}) {
    Device()->CopyToClipboard(text);
    EXPECT_THROW(ride.Load(), std::invalid_argument);
    EXPECT_THAT(wins(), testing::ElementsAre(WinMultiplier{4000})) << "nothing has changed";
  }
  Device().Replace(device);
}

}  // namespace
}  // namespace velmora
