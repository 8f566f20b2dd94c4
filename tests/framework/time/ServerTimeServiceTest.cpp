#include "framework/time/ServerTimeService.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <atomic>

#include "Allocations.h"
#include "engine/data/Preferences.h"
#include "engine/net/LocalServer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "engine/time/TimeZone.h"
#include "framework/app/VeylEventsHandler.h"
#include "framework/services/DependencyManager.h"
#include "framework/time/SimpleTimersService.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::DateTime;
using engine::Frames;
using engine::Make;
using engine::Ref;
using engine::TimeSpan;

// Web sites that tell any time, or none.
class ServerTimeServiceTest : public testing::Test {
 protected:
  ~ServerTimeServiceTest() override { engine::EndAllWaits(); }

  engine::LocalServer::Answer Answer(const std::string& path) {
    ++m_Requests;
    if (m_IsDown || path == "/down") return {.status = 500};
    if (path == "/dateless") return {.headers = {{"Date", "today"}}};
    const DateTime time = DateTime::DeviceUtcNow() + TimeSpan::FromHours(m_HoursAhead);
    std::string date = time.ToText("ddd, dd MMM yyyy HH:mm:ss 'GMT'");
    if (m_HasProxy) date += ", " + date;
    return {.headers = {{"date", date}}};
  }
  std::shared_ptr<ServerTimeService> MakeService(bool interpolates = true) {
    return Make<ServerTimeService>(
        interpolates, std::vector<std::string>{m_Server.Url("/down"), m_Server.Url("/dateless"),
                                               m_Server.Url("/good")});
  }
  void Start(ServerTimeService& service) {
    const engine::Task<> task = service.InitializeAsync(nullptr);
    while (!task.IsFinished()) Frames().Step(0.0001);
  }
  static bool IsAsking() {
    const auto waiting = engine::WaitingTasks();
    return std::ranges::any_of(
        waiting, [](const std::string& place) { return place.find("CheckTime") != place.npos; });
  }
  // Lets the next check come and end.
  static void Check() {
    Frames().Step(5);
    while (IsAsking()) Frames().Step(0.0001);
  }
  static double HoursAhead(const ITimeService& service) {
    return (service.UtcNow() - DateTime::DeviceUtcNow()).TotalHours();
  }

  std::atomic<double> m_HoursAhead = 2;
  std::atomic<bool> m_IsDown = false;
  std::atomic<bool> m_HasProxy = false;  // which adds a date of its own
  std::atomic<int> m_Requests = 0;
  engine::LocalServer m_Server{[this](const std::string& path) { return Answer(path); }};
};

TEST_F(ServerTimeServiceTest, TakesTheTimeOfTheFirstSiteThatTellsIt) {
  const auto service = MakeService();
  Start(*service);
  EXPECT_TRUE(service->IsInternetReady());
  EXPECT_NEAR(HoursAhead(*service), 2, 0.01);
  service->OnStart();
  m_HoursAhead = 4;
  Check();
  EXPECT_NEAR(HoursAhead(*service), 2, 0.01) << "countdowns don't jump";
  for (int i = 0; i < 228; ++i) service->OnUpdate();
  EXPECT_NEAR(HoursAhead(*service), 4, 0.021);
  EXPECT_EQ(service->Now(), engine::TimeZone().FromUtc(service->UtcNow()));

  const DateTime before = service->UtcNow();
  Frames().Step(600);  // a pause of the program
  EXPECT_NEAR((service->UtcNow() - before).TotalMinutes(), 10, 0.1);

  m_HasProxy = true;
  const auto still = MakeService(false);
  Start(*still);
  EXPECT_NEAR(HoursAhead(*still), 4, 0.01);
}

class Offer final : public engine::Object, public ITimerClient {
 public:
  void OnTimerExpired(int64_t) override { isOver = true; }
  std::shared_ptr<TimerUserData> timer = Make<TimerUserData>();
  bool isOver = false;
};

TEST_F(ServerTimeServiceTest, CountdownsFollowTheTrustedTime) {
  const auto context = Make<AppContext>();
  const auto services =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(context), nullptr);
  context->SetServiceLocator(services);
  const auto time = MakeService();
  const auto timers = Make<SimpleTimersService>();
  services->Register({time, timers});
  const engine::Task<> start = services->Initialize();
  const auto offer = Make<Offer>();
  timers->RegisterTimer(*offer, *offer->timer, nullptr);
  timers->SetTimeRemainingTime(*offer, TimeSpan::FromHours(1));
  timers->OnUpdate();
  EXPECT_FALSE(offer->isOver);
  while (!start.IsFinished()) Frames().Step(0.0001);
  timers->OnUpdate();
  EXPECT_TRUE(offer->isOver);
}

TEST_F(ServerTimeServiceTest, GoesOfflineAfterSeveralFailedChecks) {
  int alarms = 0;
  const LogCapture log;
  engine::Connection connection =
      Messages().Subscribe(ServerTimeService::NO_INTERNET_AVAILABLE, [&] {
        ++alarms;
        throw std::runtime_error("no popup");
      });
  const auto service = MakeService();
  Start(*service);
  service->OnStart();
  Check();
  m_IsDown = true;
  for (int i = 0; i < 3; ++i) {
    Check();
    EXPECT_TRUE(service->IsInternetReady());
  }
  EXPECT_EQ(alarms, 0);
  Check();
  EXPECT_FALSE(service->IsInternetReady());
  EXPECT_GT(alarms, 0);
  m_IsDown = false;
  while (!service->IsInternetReady()) Frames().Step(0.0001);

  service->DeInitialize();
  Frames().Step(5);
  const int requests = m_Requests;
  Frames().Step(5);
  EXPECT_EQ(m_Requests, requests);

  m_IsDown = true;
  alarms = 0;
  Start(*MakeService());
  EXPECT_EQ(alarms, 1) << "at the start one failed check is enough";
  connection.Disconnect();
}

TEST_F(ServerTimeServiceTest, TestersMoveItForwardForGood) {
  MakeService()->AddTimeWarp(TimeSpan::FromDays(1));
  const auto service = MakeService();
  EXPECT_NEAR(HoursAhead(*service), 24, 0.01);
  service->AddTimeWarp(TimeSpan::FromDays(-1));
  EXPECT_NEAR(HoursAhead(*service), 24, 0.01);
  service->ClearTimeWarp();
  EXPECT_NEAR(HoursAhead(*service), 0, 0.01);
  EXPECT_FALSE(engine::PlayerPreferences().Has("TimeShift"));
}

TEST_F(ServerTimeServiceTest, AFrameBetweenChecksAllocatesNothing) {
  const auto service = MakeService();
  Start(*service);
  service->OnStart();
  const auto timers = Make<SimpleTimersService>();
  const auto events = Make<VeylEventsHandler>();
  const auto scene = events->CreateChild();
  events->AddUpdateable(Ref<IUpdateable>(service));
  scene->AddUpdateable(Ref<IUpdateable>(timers));
  const auto frame = [&] {
    Frames().Step(1.0 / 60);
    events->OnUpdate();
  };
  while (IsAsking()) frame();
  for (int i = 0; i < 3; ++i) frame();
  EXPECT_EQ(CountAllocations(frame), 0);
}

}  // namespace
}  // namespace velmora
