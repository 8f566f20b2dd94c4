#include "services/player/MetaTimerService.h"

#include <gtest/gtest.h>

#include "framework/app/VeylEventsHandler.h"
#include "framework/services/DependencyManager.h"
#include "framework/settings/SettingsManager.h"
#include "framework/userdata/DataManager.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::DateTime;
using engine::Make;
using engine::Ref;
using engine::TimeSpan;

class TestClock final : public engine::Object, public ITimeService {
 public:
  DateTime Now() const override { return now; }
  DateTime UtcNow() const override { return now; }
  float Time() const override { return 0; }
  DateTime now;
};

class Ladder final : public engine::Object, public IMetaTimerClient {
 public:
  void OnDailyReset(TimeSpan timeSinceLastReset) override {
    hours.push_back(static_cast<int>(timeSinceLastReset.TotalHours()));
    if (fails) throw std::runtime_error("no ladder");
  }
  std::vector<int> hours;
  bool fails = false;
};

class PlayerData final : public DataManager {
 private:
  void OnInitialize() override { AddLoader("CommonData", Make<CommonUserDataLoader>()); }
};

class TestSettings final : public engine::Object, public ISettingsDataProvider {
 public:
  SettingContext& Context() override { return *context; }
  std::shared_ptr<SettingContext> context = Make<SettingContext>(std::nullopt);
};

TEST(MetaTimerServiceTest, BeginsANewDayOncePerDay) {
  auto settings = Make<TestSettings>();
  auto general = Make<GeneralSettings>();
  general->SetGuid(engine::Guid::Random());
  general->DailyResetTime = TimeSpan::FromHours(4);
  settings->context->Register(*general, nullptr);
  auto data = Make<PlayerData>();
  data->Load({});
  data->Get<CommonUserData>()->TimeZoneId = "Asia/Tokyo";
  auto clock = Make<TestClock>();
  auto failing = Make<Ladder>();
  failing->fails = true;
  auto ladder = Make<Ladder>();

  const auto start = [&](TimeSpan length = {}) {
    auto context = Make<AppContext>();
    auto manager = Make<DependencyManager>(ContextInitializers::For<AppContext>(context), nullptr);
    context->SetServiceLocator(manager);
    context->SetDataModules(data);
    context->SetSettings(settings);
    auto timer = Make<MetaTimerService>();
    manager->Register({clock, Make<TimeZoneService>(), failing, ladder, timer});
    manager->Initialize().Result();
    manager->Start(Make<VeylEventsHandler>()).Result();
    clock->now += length;
    timer->OnUpdate();
    return timer->GetTimeToNextReset();
  };

  const LogCapture log;
  // Nine hours later there: a new player at 22:00.
  clock->now = DateTime(2026, 5, 1, 13);
  EXPECT_EQ(start(), TimeSpan::FromHours(6));
  EXPECT_EQ(ladder->hours.size(), 1u);
  clock->now = DateTime(2026, 5, 1, 18);
  EXPECT_EQ(start(), TimeSpan::FromHours(1));
  EXPECT_EQ(ladder->hours.size(), 1u);
  clock->now = DateTime(2026, 5, 1, 19);
  EXPECT_EQ(start(), TimeSpan::FromHours(24));
  EXPECT_EQ(ladder->hours.back(), 6);
  EXPECT_EQ(ladder->hours.size(), 2u);

  clock->now = DateTime(2027, 6, 5, 5);         // offline, with a device that is 400 days ahead
  start(DateTime(2026, 5, 3, 5) - clock->now);  // until it is online
  EXPECT_EQ(ladder->hours.size(), 4u);
  start();
  EXPECT_EQ(ladder->hours.size(), 4u);

  clock->now = DateTime(2026, 5, 3, 18);
  EXPECT_EQ(start(TimeSpan::FromHours(2)), TimeSpan::FromHours(23));
  EXPECT_EQ(ladder->hours.size(), 5u) << "a day that begins while one plays";
  start();
  EXPECT_EQ(ladder->hours.size(), 5u);
}

}  // namespace
}  // namespace velmora
