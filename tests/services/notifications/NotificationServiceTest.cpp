/*
 * Sends reminders through the notification service and reads what the system's notification center
 * has displayed by then. The first tests use three made-up settings and start the service
 * repeatedly, as restarts of the game would; the last uses the real settings with chests, mini
 * games and the city. Time passes by stepping frames, and reading the displayed notifications also
 * removes them, so each check sees what came since the one before.
 */
#include "services/notifications/NotificationService.h"

#include <gmock/gmock.h>

#include "engine/time/FrameLoop.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/CityBlueprintsCityService.h"
#include "meta/gifts/AdChestsService.h"
#include "meta/minigames/MiniGamesService.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::IsEmpty;

// In the order in which they came, up to now. Displaying them ends them.
std::vector<std::string> TakeDisplayed() {
  std::vector<std::string> texts;
  while (const auto next = NotificationCenter()->FirstDisplayed()) {
    texts.push_back(next->notification.title + ": " + next->notification.text);
    // Without this, FirstDisplayed would return the same one again and the loop would not end.
    NotificationCenter()->Cancel(next->id);
  }
  return texts;
}

void PassHours(double hours) { engine::Frames().Step(hours * 3600); }

class NotificationServiceTest : public testing::Test {
 protected:
  NotificationServiceTest() {
    m_Settings->SetGuid(engine::Guid::Random());
    // Chest keeps one reminder at a time, as a new one clears the old. Each lets several stand
    // side by side. Daily is scheduled by the service itself at every start, 24 hours ahead.
    m_Settings->GameNotifications.resize(3);
    const char* const ids[] = {"Chest", "Each", "Daily"};
    for (int i = 0; i < 3; ++i) {
      NotificationSetting& setting = m_Settings->GameNotifications[i];
      setting.NotificationId = ids[i];
      setting.AutoSchedule = i == 2;
      setting.ClearOnSchedule = i != 1;
      setting.TimeSpan = TimeSpan::FromHours(24);
    }
    m_Provider->context->Register(*m_Settings, nullptr);
    m_Context->SetSettings(m_Provider);
  }
  // Another run of the game.
  void Start() {
    // A test that has set m_Service to null skips this, which stands for a game that was killed
    // without closing down.
    if (m_Service) m_Service->DeInitialize();
    m_Service = Make<NotificationService>();
    m_Service->Initialize(Ref<IContext>(m_Context));
    m_Service->OnStart();
  }
  void Send(const std::string& id, double hours, const std::string& text) {
    m_Service->SendNotification(id, TimeSpan::FromHours(hours), {.heading = id, .message = text});
  }

  class TestSettings final : public engine::Object, public ISettingsDataProvider {
   public:
    SettingContext& Context() override { return *context; }
    std::shared_ptr<SettingContext> context = Make<SettingContext>(std::nullopt);
  };
  std::shared_ptr<NotificationsSettings> m_Settings = Make<NotificationsSettings>();
  std::shared_ptr<TestSettings> m_Provider = Make<TestSettings>();
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
  std::shared_ptr<NotificationService> m_Service;
};

TEST_F(NotificationServiceTest, RemindsInTimeAlsoAfterRestarts) {
  Start();
  Send("Chest", 1, "replaced");
  // The reminder must survive a sudden end, or the next run could not replace it.
  m_Service = nullptr;  // killed in the same frame
  Start();
  // Replaces the one due after 1 hour, which would otherwise be displayed at 2.5 hours along with
  // "one".
  Send("Chest", 3, "open it");
  Send("Each", 2, "one");
  Send("Each", 4, "two");
  EXPECT_THAT(TakeDisplayed(), IsEmpty());
  PassHours(2.5);
  EXPECT_THAT(TakeDisplayed(), ElementsAre("Each: one"));

  Start();
  Send("Each", 5, "three");  // its id must not be one of those before
  // Called by the new run for a reminder that the run before it sent, due at 3 hours. At 4.5 hours
  // only "two" has come, which was due at 4.
  m_Service->RemoveNotification("Chest");
  PassHours(2);
  EXPECT_THAT(TakeDisplayed(), ElementsAre("Each: two"));

  // Now 8.5 hours have passed, and "three" was due at 7.5.
  PassHours(4);  // while the game is closed
  Start();
  EXPECT_THAT(TakeDisplayed(), IsEmpty()) << "the system has displayed it";
  // Every start so far has scheduled the daily one, but each cleared the one before, so a single
  // one is due 24 hours after the last start.
  PassHours(24.1);
  EXPECT_EQ(TakeDisplayed().size(), 1u) << "the daily one, once";

  // Read at the next start, which then drops the chest reminder and schedules only its own daily
  // one.
  m_Settings->CancelAllScheduledOnStart = true;
  Send("Chest", 1, "cancelled");
  Start();
  PassHours(25);
  EXPECT_EQ(TakeDisplayed().size(), 1u) << "the daily one of this start";
}

TEST_F(NotificationServiceTest, RefusesWhatCanNotBeSent) {
  Start();
  const LogCapture log;
  // Half a second is too soon, and the next line is 3.6 seconds more than a year. Both are refused
  // with a line in the log, as is an id without a setting.
  Send("Chest", 0.5 / 3600, "at once");
  Send("Chest", 365 * 24 + 0.001, "never");
  Send("Nobody", 1, "unknown");
  EXPECT_EQ(log.Lines().size(), 3u);
  // Exactly 365 days is still accepted, and an empty text is replaced by a default one.
  Send("Chest", 365 * 24, "");
  PassHours(365 * 24);
  EXPECT_THAT(TakeDisplayed(), testing::Contains("Chest: Let's play!"));
  EXPECT_EQ(log.Lines().size(), 3u);
}

// With the game's own settings.
TEST(RemindersTest, TellWhatIsReadyUnlessItWasCollected) {
  HeadlessGame game;
  const auto service = Make<NotificationService>();
  const Ref<IContext> context(game.context);
  service->Initialize(context);
  // Registered before the chests, games and city are initialized, so that it is there when they
  // look for it.
  game.context->Services().Register(service);
  auto& chests = game.Get<AdChestsService>();
  auto& games = game.Get<MiniGamesService>();
  auto& city = game.Get<CityBlueprintsCityService>();
  chests.Initialize(context);
  games.Initialize(context);
  city.Initialize(context);
  // Two clocks have to move together: frames drive the notification center, while the game's
  // services read the game's clock. The updates then let them notice the new time.
  const auto pass = [&](double hours) {
    PassHours(hours);
    game.clock->start += TimeSpan::FromHours(hours);
    for (int i = 0; i < 10; ++i) game.events->OnUpdate();
  };

  chests.Open(0, [](const OpenedAdChest&) {});
  games.PlayActive();
  auto& houses = game.Get<CityBlueprintsBuildingsService>();
  // Gives enough pieces to build a first house, without which the city would earn nothing for its
  // till.
  context->UserData().Get<CityBlueprintUserData>()->Pieces.fill(10000);
  houses.Build(*houses.GetNextBuilding());
  pass(4.1);
  EXPECT_THAT(TakeDisplayed(), ElementsAre("FREE COINS: YOUR FREE CHEST IS READY"));
  pass(4.1);
  EXPECT_THAT(TakeDisplayed(), ElementsAre("MINI GAMES: A MINI GAME IS WAITING"));
  // Collecting at 8.2 hours starts the wait for a full till anew. Nothing has come 12.1 hours
  // later, but after 20.1 hours the reminder is there.
  city.Collect();
  pass(12.1);
  EXPECT_THAT(TakeDisplayed(), IsEmpty()) << "the till was emptied";
  pass(8);
  EXPECT_THAT(TakeDisplayed(), ElementsAre("YOUR CITY: THE CITY'S TILL IS FULL"));

  chests.Open(0, [](const OpenedAdChest&) {});
  games.PlayActive();
  pass(8.1);  // both are displayed
  // Playing again takes back the mini game's reminder although it is already displayed, so only
  // the chest's is left.
  games.PlayActive();
  EXPECT_THAT(TakeDisplayed(), ElementsAre("FREE COINS: YOUR FREE CHEST IS READY"));
  service->DeInitialize();
}

}  // namespace
}  // namespace velmora
