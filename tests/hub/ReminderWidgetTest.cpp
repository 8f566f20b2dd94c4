#include <gtest/gtest.h>

#include "app/RemotePatch.h"
#include "app/RunningGame.h"
#include "HasContent.h"
#include "platform/INotificationCenter.h"

namespace velmora {
namespace {

TEST(ReminderWidgetTest, WaitsForTheSpinAndForANewLevel) {
  if (!HasContent()) GTEST_SKIP();
  // Every second spin brings one.
  WriteRemotePatch(engine::DataFolder(), "PlayerLevelSettings", "PlayerLevels---------A",
                   R"({"LevelDefinition": {"Type": "Value", "CurrencyValue": 10000}})");
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier::ZERO);
  const auto isShown = [] {
    return engine::Scenes().FindNode("Reminder")->FindChild("Panel")->IsActive();
  };
  NotificationCenter()->Send({.title = "FREE COINS", .largeIcon = "reminders/chest"},
                             engine::TimeSpan::FromSeconds(1));
  game.Do("tap Spin\nwait 1.5");
  EXPECT_FALSE(isShown());
  for (int i = 0; i < 50 && !isShown(); ++i) game.Do("wait 0.1");
  EXPECT_TRUE(isShown());

  game.Do("tap Spin\nwait 1.5");
  EXPECT_FALSE(isShown()) << "the new level stands in its place";
  game.Do("wait 4");
  EXPECT_TRUE(isShown()) << "there was no time to read it";
  game.Do("wait 5");
  EXPECT_FALSE(isShown());
  EXPECT_FALSE(NotificationCenter()->FirstDisplayed());
}

}  // namespace
}  // namespace velmora
