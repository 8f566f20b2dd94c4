#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/input/Input.h"
#include "HasContent.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SpinSlotState.h"

namespace velmora {
namespace {

// The time from a tap to what it does, in the real slots.
class SpinFeelTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }

  static void TapSpin(RunningGame& game) { Tap(game, *engine::Scenes().FindNode("Spin")); }
  static void Tap(RunningGame& game, const engine::Node& button, double seconds = 1.0 / 60) {
    using Type = engine::WindowEvent::Type;
    const engine::Vec2 place = button.ToWorld(button.GetRect().Center()).XY();
    engine::GameInput().Feed({.type = Type::PointerDown, .position = place});
    game.Frame(seconds);
    engine::GameInput().Feed({.type = Type::PointerUp, .position = place});
  }
  static bool IsAnythingMoving(RunningGame& game) {
    for (const auto& reel : game.Get<SimpleSlotWidget>()->GetReels()) {
      const CylinderCellsController& cells = reel->GetCells();
      if (cells.GetOffset() != 0) return true;
      for (int row = 0; row < cells.GetInnerCellCount(); ++row) {
        if (cells.GetCellOffset(row) != 0 || !cells.GetSymbolWidget(row)) return true;
      }
    }
    return false;
  }
};

TEST_F(SpinFeelTest, WaitsForNothing) {
  RunningGame game;
  game.SetLevel(50);  // where no offer comes
  for (const char* slot : {"GoldenOrchard", "CrownJewels", "DragonRiver", "LuckyTiger",
                           "MoonCastle", "FireMountain", "CityAtNight"}) {
    game.EnterSlot(slot);
    game.SetWins(WinMultiplier::ZERO);
    for (int speed = 1; speed <= 3; ++speed) {
      SCOPED_TRACE(fmt::format("{} at speed {}", slot, speed));
      for (int spin = 0; spin < 3; ++spin) {
        TapSpin(game);
        int frames = 0;
        do game.Frame();
        while (++frames < 30 && !IsAnythingMoving(game));
        EXPECT_LE(frames, 3) << "from the tap to moving reels";
        for (frames = 0; frames < 600 && IsAnythingMoving(game); ++frames) game.Frame();
        EXPECT_TRUE(game.IsIn<IdleSlotState>()) << "when the reels are at rest";
      }
      game.Do("wait 0.5\ntap Speed");
    }
    game.Do("key Escape\nsee HubMenuScreen");
  }
}

TEST_F(SpinFeelTest, QuickTapsStopSpinsThatGoOnByThemselves) {
  RunningGame game;
  game.SetLevel(50);
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier::ZERO);
  const auto countSpins = [&] {
    return game.Get<SimpleSlot>()->Data().CurrentSpin()->SpinNumber();
  };
  for (const engine::Node* target :
       {engine::Scenes().FindNode("Spin"), &game.Get<SimpleSlotWidget>()->GetNode()}) {
    game.Do("hold Spin 1");
    while (!game.IsIn<IdleSlotState>()) game.Frame();
    const int spins = countSpins();
    for (int tap = 0; tap < 3; ++tap) {
      Tap(game, *target);
      game.Do("wait 0.3");
    }
    game.Do("wait 2");
    EXPECT_EQ(countSpins(), spins) << "paid for another one by a tap on " << target->GetName();
  }
}

TEST_F(SpinFeelTest, ATapInALongFrameStartsNoAutoSpin) {
  RunningGame game;
  game.SetLevel(50);
  game.EnterSlot("GoldenOrchard");
  Tap(game, *engine::Scenes().FindNode("Spin"), 2);
  game.Frame();
  EXPECT_FALSE(game.Get<ISpinHandle>()->AutoSpin());
}

TEST_F(SpinFeelTest, ATapOnBurstingWinnersSoonBringsTheNextSpin) {
  RunningGame game;
  game.SetLevel(50);
  game.EnterSlot("FireMountain");
  game.SetWins(WinMultiplier{700});
  TapSpin(game);
  for (int spin = 0; spin < 5; ++spin) {
    while (!game.IsIn<ProcessWinSlotState>()) game.Frame();
    game.Do("wait 0.5");
    TapSpin(game);
    int frames = 0;
    while (!game.IsIn<SpinSlotState>()) game.Frame(), ++frames;
    EXPECT_LT(frames, 60) << "it seems to begin by itself, and is paid for";
  }
}

TEST_F(SpinFeelTest, ReelsAreLitOnlyWhileTheyWaitForAScatter) {
  for (const char* slot : {"GoldenOrchard", "FireMountain"}) {
    RunningGame game;
    game.SetLevel(49);
    game.EnterSlot(slot);
    const auto isAnyLit = [&] {
      return std::ranges::any_of(game.Get<SimpleSlotWidget>()->GetReels(), [](const auto& reel) {
        return reel->GetNode().FindChild("Light")->IsActive();
      });
    };
    // Where symbols win, the last scatter may fall into their place.
    WinTypeMultiplier nothing;
    nothing.multiplier = WinMultiplier::ZERO;
    game.Get<SimpleSlot>()->Activate(nothing);
    FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
    module.StartFeatureGame();
    game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    bool wasLit = false;
    for (int frames = 0; !module.Context()->GameActive(); ++frames) {
      ASSERT_LT(frames, 60 * 60);
      game.Frame();
      wasLit |= isAnyLit();
    }
    EXPECT_TRUE(wasLit) << slot;
    EXPECT_FALSE(isAnyLit()) << slot;
  }
}

TEST_F(SpinFeelTest, FreeSpinsThatTurnSymbolsOverLetTheReelsRest) {
  RunningGame game;
  game.SetLevel(49);
  game.EnterSlot("LuckyTiger");
  const int sounds = engine::LivingObjects()["AudioAction"];
  FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
  module.StartFeatureGame();
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  int frames = 0, turning = 0;
  do {
    game.Frame(1.0 / 30);
    if (module.Context()->GameActive()) {
      ASSERT_FALSE(IsAnythingMoving(game));
      turning = game.IsIn<SpinSlotState>() ? turning + 1 : 0;
      ASSERT_LE(turning, 35) << "a late tap holds the win up";
      if (turning == 20) game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::INTERRUPT);
    }
    ASSERT_LT(++frames, 30 * 120);
  } while (!module.CanStartFeatureGame());
  game.Do("wait 2");
  EXPECT_EQ(engine::LivingObjects()["AudioAction"], sounds) << "something sounds on";
}

}  // namespace
}  // namespace velmora
