#include "LogCapture.h"
#include "slots/features/DrawRides.h"
#include "slots/features/FeatureGameTest.h"
#include "slots/runtime/FailingCommand.h"

namespace velmora {
namespace {

// What holds for each kind of feature game, in a slot that has it.
class EveryFeatureGameTest : public FeatureGameTest,
                             public testing::WithParamInterface<const char*> {
 protected:
  EveryFeatureGameTest() : FeatureGameTest(GetParam()) {}
};

TEST_P(EveryFeatureGameTest, WinsWhatItsSettingsPromise) {
  const FeatureGameSettings& settings = module->Context()->FeatureSettings();
  const SlotStatistics rides = DrawRides(*slot, 5000, RideStart::Lost);
  const float promised = settings.BrainFeatureSetups.front().AVGFeatureWin.Multiplier();
  EXPECT_NEAR(rides.Return(), promised, 3 * rides.StandardError());
}

TEST_P(EveryFeatureGameTest, GoesOnWhateverFails) {
  const LogCapture log;
  slot->screens->onShow = [](ScreenType) -> engine::Task<> {
    throw std::runtime_error("no such popup");
  };
  for (const char* failing : {"", "spin", "win", "lines", "feature lines"}) {
    slot->presentation->makeAnimation = [failing](const char* name) {
      return std::string_view(name) == failing ? engine::Make<FailingCommand>()
                                               : AnimationCommand::Empty();
    };
    const std::int64_t due = BeginRide();
    EndRide();
    EXPECT_EQ(game->Coins(), due) << failing;
    EXPECT_TRUE(slot->presentation->exitBlockers.empty()) << failing;
  }
}

TEST_P(EveryFeatureGameTest, IsPaidWhereItIsLeft) {
  for (const int frames : {0, 5, 60}) {
    slot->screens->onShow = [](ScreenType) { return engine::Delay(0.4); };
    const std::int64_t due = BeginRide();
    for (int i = 0; i < frames; ++i) slot->Step();
    slot = nullptr;
    engine::Frames().Run(0.5);  // until no popup waits any more
    EXPECT_EQ(game->Coins(), due) << frames;
    Open();
  }
}

TEST_P(EveryFeatureGameTest, WaitsForAPlayerWhoOpenedSomethingOverTheSlot) {
  for (const bool isLeft : {false, true}) {
    slot->presentation->makeAnimation = [this](const char* name) {
      if (std::string_view(name) == "spin") slot->presentation->isVisible = false;
      return AnimationCommand::Empty();
    };
    const std::int64_t due = BeginRide();
    for (int i = 0; i < 60; ++i) slot->Step();
    EXPECT_THAT(slot->screens->shown, testing::IsEmpty());
    if (isLeft) {
      slot = nullptr;
      engine::Frames().Run(0.5);
    } else {
      slot->presentation->makeAnimation = [](const char*) { return AnimationCommand::Empty(); };
      slot->presentation->isVisible = true;
      EndRide();
      slot->screens->shown.clear();
    }
    EXPECT_EQ(game->Coins(), due) << isLeft;
  }
}

TEST_P(EveryFeatureGameTest, LeavesTheNextSpinToThePlayerWhoHurriedItsBeginning) {
  int taps = 0;
  slot->presentation->makeAnimation = [&](const char* name) {
    if (std::string_view(name) == "feature lines") {
      slot->Send(SlotChannelChannelId::Input::SPIN);
      ++taps;
    }
    return AnimationCommand::Empty();
  };
  while (taps < 3) {  // a spin that won nothing else has no lines
    const std::int64_t due = BeginRide();
    EndRide();
    for (int i = 0; i < 10; ++i) slot->Step();
    EXPECT_EQ(game->Coins(), due);
  }
}

INSTANTIATE_TEST_SUITE_P(Slots, EveryFeatureGameTest,
                         testing::Values("GoldenOrchard", "CrownJewels", "LuckyTiger"),
                         [](const auto& test) { return std::string(test.param); });

}  // namespace
}  // namespace velmora
