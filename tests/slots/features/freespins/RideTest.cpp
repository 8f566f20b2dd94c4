#include <gmock/gmock.h>

#include "framework/animation/DelayAnimationCommand.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/features/DrawRides.h"
#include "slots/runtime/FailingCommand.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;
using testing::ElementsAre;

// Rides of a whole slot without a screen.
class RideTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    Open();
  }
  void TearDown() override {
    slot = nullptr;
    game = nullptr;
  }

  void Open() {
    slot = std::make_unique<HeadlessSlot>(*game, "GoldenOrchard");
    module = slot->services->Get<FeatureSlotModule>();
    ride = dynamic_cast<FreeSpinsFeatureGameContext*>(module->Context().get());
    StepUntil([this] { return slot->IsIn<IdleSlotState>(); });
  }
  template <typename Condition>
  void StepUntil(Condition condition) {
    int frames = 0;
    do slot->Step();
    while (!condition() && ++frames < 100000);
    ASSERT_LT(frames, 100000) << "the slot hangs";
  }
  // The next spin brings a ride. Returns what both win in all.
  std::int64_t BeginRide() {
    module->StartFeatureGame();
    const int spins = SpinNumber();
    slot->Send(Input::SPIN);
    StepUntil([&] { return SpinNumber() > spins; });
    const IWinData& win = slot->context->Win();
    return (win.TotalWin() + win.UnprocessedWin() + win.ComingWin()).TotalValue().Value;
  }
  void EndRide() {
    StepUntil([this] {
      return slot->IsIn<IdleSlotState>() && !ride->GameActive() && !ride->ShouldTrigger();
    });
  }
  int SpinNumber() const {
    const ISpinData* spin = slot->context->CurrentSpin();
    return spin ? spin->SpinNumber() : 0;
  }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  engine::Ref<FeatureSlotModule> module;
  engine::Ref<FreeSpinsFeatureGameContext> ride;
};

TEST_F(RideTest, PaysAtItsEndWhatItHasDrawn) {
  slot->presentation->makeAnimation = [](const char* name) {
    return engine::Make<DelayAnimationCommand>(std::string_view(name) == "win" ? 0.1 : 0);
  };
  bool wasExtended = false, wasExtendedLast = false;
  SeedRandom random(1);
  for (int i = 0; i < 200 && !HasFailure(); ++i) {
    const std::int64_t drawn = BeginRide();
    const std::int64_t before = game->Coins();
    const int firstSpin = SpinNumber();
    int spins = 0;
    StepUntil([&] {
      if (!ride->GameActive()) return !ride->ShouldTrigger();
      if (random.Value() < 0.1f) slot->Send(Input::SPIN);
      if (random.Value() < 0.05f) slot->Send(Input::BACK);
      spins = ride->FreeSpins()->TotalSpinCount();
      if (ride->ShouldTrigger() && !ride->HasSpins()) wasExtendedLast = true;
      EXPECT_EQ(game->Coins(), before) << "free, and paid at the end";
      return false;
    });
    EndRide();
    wasExtended |= spins > 10;
    EXPECT_EQ(spins % 10, 0);
    EXPECT_EQ(SpinNumber() - firstSpin, spins);
    // A coin booster's share is rounded spin by spin.
    const bool isBoosted = game->Get<BoosterService>().IsBoosterActive(BoosterType::Coins);
    EXPECT_NEAR(game->Coins(), before + drawn, isBoosted ? spins : 0);
    EXPECT_FALSE(slot->presentation->autoSpin || slot->presentation->autoSpinLocked);
    EXPECT_TRUE(slot->presentation->exitBlockers.empty());
    EXPECT_TRUE(module->CanStartFeatureGame());
  }
  EXPECT_TRUE(wasExtended);
  EXPECT_TRUE(wasExtendedLast) << "by the last spin that was left";
}

TEST_F(RideTest, WinsWhatItsSettingsPromise) {
  for (const char* name : {"GoldenOrchard", "LuckyTiger"}) {
    slot = nullptr;
    slot = std::make_unique<HeadlessSlot>(*game, name);
    module = slot->services->Get<FeatureSlotModule>();
    const FeatureGameSettings& settings = module->Context()->FeatureSettings();
    const SlotStatistics rides = DrawRides(*slot, 5000, RideStart::Lost);
    const float promised = settings.BrainFeatureSetups.front().AVGFeatureWin.Multiplier();
    EXPECT_NEAR(rides.Return(), promised, 3 * rides.StandardError()) << name;
  }
}

TEST_F(RideTest, GoesOnWhateverFails) {
  const LogCapture log;
  slot->screens->onShow = [](ScreenType) -> engine::Task<> {
    throw std::runtime_error("no such popup");
  };
  for (const char* failing : {"", "spin", "win", "lines", "feature lines"}) {
    slot->presentation->makeAnimation = [failing](const char* name) {
      return std::string_view(name) == failing ? engine::Make<FailingCommand>()
                                               : AnimationCommand::Empty();
    };
    const std::int64_t drawn = BeginRide();
    const std::int64_t before = game->Coins();
    EndRide();
    EXPECT_EQ(game->Coins(), before + drawn) << failing;
    EXPECT_TRUE(slot->presentation->exitBlockers.empty()) << failing;
  }
}

TEST_F(RideTest, IsPaidWhereItIsLeft) {
  for (const int frames : {0, 5, 60}) {
    const std::int64_t drawn = BeginRide();
    const std::int64_t before = game->Coins();
    for (int i = 0; i < frames; ++i) slot->Step();
    slot = nullptr;
    EXPECT_EQ(game->Coins(), before + drawn) << frames;
    Open();
  }
}

TEST_F(RideTest, BeginsOnlyWithItsOwnSpin) {
  // A tester's grid shows the start symbols, too.
  SymbolGrid grid = *slot->slot->Seats().prototypeProvider->GetPrototype({});
  const auto scatter = static_cast<std::int32_t>(slot->settings->Symbols->Count()) - 1;
  for (int reel = 0; reel < 3; ++reel) grid.SetSymbol({reel, 1}, scatter);
  slot->slot->DebugSymbolGrid(grid);
  StepUntil([this] { return SpinNumber() == 1 && slot->IsIn<IdleSlotState>(); });
  EXPECT_TRUE(slot->context->CurrentSpin()->IsWin());
  EXPECT_THAT(slot->screens->shown, ElementsAre());
  // And a ride begins though its spin shows something else.
  module->StartFeatureGame();
  slot->slot->DebugSymbolGrid(*slot->slot->Seats().prototypeProvider->GetPrototype({}));
  StepUntil([this] { return ride->GameActive(); });
}

}  // namespace
}  // namespace velmora
