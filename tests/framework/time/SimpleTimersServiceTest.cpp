#include "framework/time/SimpleTimersService.h"

#include <gmock/gmock.h>

#include "framework/services/DependencyManager.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::TimeSpan;
using testing::ElementsAre;

class TestTime final : public engine::Object, public ITimeService {
 public:
  engine::DateTime Now() const override { return UtcNow(); }
  engine::DateTime UtcNow() const override { return engine::DateTime::FromUnixSeconds(seconds); }
  float Time() const override { return 0; }
  int64_t seconds = 1000;
};

class Offer final : public DataModule, public ITimerClient {
 public:
  void OnTimerExpired(int64_t expiredSecs) override { calls.push_back(expiredSecs); }
  std::shared_ptr<TimerUserData> timer = Make<TimerUserData>();
  std::vector<int64_t> calls;
};

TEST(SimpleTimersServiceTest, TellsEachClientOnceWhenItsTimeIsUp) {
  const auto context = Make<AppContext>();
  const auto services =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(context), nullptr);
  context->SetServiceLocator(services);
  const auto time = Make<TestTime>();
  const auto timers = Make<SimpleTimersService>();
  services->Register({time, timers});
  services->Initialize().Result();

  auto offer = Make<Offer>();
  const auto other = Make<Offer>();
  const Ref<ITimerClient> client(*offer);
  EXPECT_EQ(timers->GetTimeRemainingSecs(client), 0);
  timers->SetTimeRemainingSecs(client, 10);
  EXPECT_FALSE(offer->IsDirty());
  timers->RegisterTimer(client, *offer->timer, *offer);
  timers->RegisterTimer(client, *other->timer, *other);
  timers->RegisterTimer(*other, *other->timer, nullptr);
  timers->SetTimeRemainingTime(client, TimeSpan::FromSeconds(10.9));
  EXPECT_TRUE(offer->IsDirty());
  EXPECT_EQ(offer->timer->ExpirationUtcSeconds, 1010);

  const auto frames = [&](int count) {
    for (int i = 0; i < count; ++i) timers->OnUpdate();
  };
  frames(4);
  EXPECT_THAT(other->calls, ElementsAre(1001)) << "was never set";
  time->seconds = 1009;
  frames(4);
  EXPECT_FALSE(timers->IsExpired(client));
  EXPECT_THAT(offer->calls, ElementsAre());
  time->seconds = 1013;
  frames(4);
  EXPECT_THAT(offer->calls, ElementsAre(3));
  timers->SetTimeRemainingSecs(client, 0);
  frames(4);
  EXPECT_THAT(offer->calls, ElementsAre(3, 0));

  constexpr int64_t kYear = 365 * 24 * 3600;
  time->seconds += kYear;
  timers->SetTimeRemainingSecs(client, 60);
  time->seconds -= kYear;
  EXPECT_EQ(timers->GetTimeRemainingSecs(client), 60) << "the clock was ahead";
  frames(4);
  time->seconds += 61;
  frames(4);
  EXPECT_THAT(offer->calls, ElementsAre(3, 0, 1));

  time->seconds += kYear;
  timers->SetTimeRemainingSecs(client, 60);
  time->seconds += 61;
  frames(4);
  time->seconds -= kYear;
  frames(4);
  EXPECT_EQ(timers->GetTimeRemainingSecs(client), 60) << "it begins anew";
  time->seconds += 60;
  frames(4);
  EXPECT_THAT(offer->calls, ElementsAre(3, 0, 1, 1, 0)) << "and ends like any other";

  offer = nullptr;
  frames(4);
  timers->UnRegisterTimer(*other);
  frames(4);

  const auto chime = Make<Offer>();
  timers->RegisterTimer(*chime, *chime->timer, nullptr,
                        {.InitialExpirationEnabled = false,
                         .ConstantExpirationTime = TimeSpan::FromSeconds(60),
                         .AutoRepeat = true});
  frames(4);
  EXPECT_THAT(chime->calls, ElementsAre()) << "was never set";
  timers->SetTimeRemainingSecs(*chime, 0);
  frames(4);
  EXPECT_THAT(chime->calls, ElementsAre(0));
  EXPECT_EQ(timers->GetTimeRemainingSecs(*chime), 60);

  const auto damaged = Make<Offer>();
  damaged->timer->ExpirationUtcSeconds = damaged->timer->DurationSeconds = int64_t{1} << 62;
  timers->RegisterTimer(*damaged, *damaged->timer, nullptr);
  EXPECT_TRUE(timers->IsExpired(*damaged)) << "nobody waits a million years";
}

}  // namespace
}  // namespace velmora
