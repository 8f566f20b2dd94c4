#include "framework/animation/DelayAnimationCommand.h"
#include "slots/features/FeatureGameTest.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModuleSettings.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;
using testing::ElementsAre;

class RideTest : public FeatureGameTest {
 protected:
  explicit RideTest(const char* slotName = "GoldenOrchard") : FeatureGameTest(slotName) {}
  void Open() override {
    FeatureGameTest::Open();
    ride = dynamic_cast<FreeSpinsFeatureGameContext*>(module->Context().get());
  }

  engine::Ref<FreeSpinsFeatureGameContext> ride;
};

// Whatever kind of free spins a slot has.
class EachRideTest : public RideTest, public testing::WithParamInterface<const char*> {
 protected:
  EachRideTest() : RideTest(GetParam()) {}
};
INSTANTIATE_TEST_SUITE_P(, EachRideTest, testing::Values("GoldenOrchard", "FireMountain"));

TEST_P(EachRideTest, PaysAtItsEndWhatItHasDrawn) {
  slot->presentation->makeAnimation = [](const char* name) {
    return engine::Make<DelayAnimationCommand>(std::string_view(name) == "win" ? 0.1 : 0);
  };
  bool wasExtended = false, wasExtendedLast = false;
  SeedRandom random(1);
  for (int i = 0; i < 200 && !HasFailure(); ++i) {
    const std::int64_t due = BeginRide();
    const std::int64_t before = game->Coins();
    const bool wasBoosted = game->IsBoosted();
    const int firstSpin = SpinNumber();
    int spins = 0;
    slot->StepUntil([&] {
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
    EXPECT_EQ(spins % 5, 0);
    EXPECT_EQ(SpinNumber() - firstSpin, spins);
    // A coin booster's share is rounded spin by spin, also when it ends meanwhile.
    EXPECT_NEAR(game->Coins(), due, wasBoosted || game->IsBoosted() ? spins : 0);
    EXPECT_FALSE(slot->presentation->autoSpin || slot->presentation->autoSpinLocked);
    EXPECT_TRUE(slot->presentation->exitBlockers.empty());
    EXPECT_TRUE(module->CanStartFeatureGame());
  }
  EXPECT_TRUE(wasExtended);
  EXPECT_TRUE(wasExtendedLast) << "by the last spin that was left";
}

TEST_F(RideTest, BeginsOnlyWithItsOwnSpin) {
  // A tester's grid shows the start symbols, too.
  SymbolGrid grid = *slot->slot->Seats().prototypeProvider->GetPrototype({});
  const auto scatter = static_cast<std::int32_t>(slot->settings->Symbols->Count()) - 1;
  for (int reel = 0; reel < 3; ++reel) grid.SetSymbol({reel, 1}, scatter);
  slot->slot->DebugSymbolGrid(grid);
  slot->StepUntil([this] { return SpinNumber() == 1 && slot->IsIn<IdleSlotState>(); });
  EXPECT_TRUE(slot->context->CurrentSpin()->IsWin());
  EXPECT_THAT(slot->screens->shown, ElementsAre());
  // And a ride begins though its spin shows something else.
  module->StartFeatureGame();
  slot->slot->DebugSymbolGrid(*slot->slot->Seats().prototypeProvider->GetPrototype({}));
  slot->StepUntil([this] { return ride->GameActive(); });
}

TEST_F(RideTest, RefusesToMultiplyItsWinsByNothing) {
  using Settings = FreeSpinMultiplierFeatureGameModuleSettings;
  const auto& settings = dynamic_cast<const Settings&>(module->Context()->FeatureSettings());
  const_cast<Settings&>(settings).WinMultiplier = {};
  EXPECT_THAT([this] { slot->settings->CreateSlot(); },
              testing::ThrowsMessage<std::runtime_error>(
                  testing::HasSubstr("WinMultiplier: must be above 0")));
}

}  // namespace
}  // namespace velmora
