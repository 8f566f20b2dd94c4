#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "framework/app/Context.h"
#include "framework/services/Lifecycle.h"
#include "framework/time/ITimeService.h"
#include "framework/userdata/DataModule.h"

namespace velmora {

// When a countdown ends. A field of the owner's data module, so that it is saved with it:
//
//   std::shared_ptr<TimerUserData> m_Timer = engine::Make<TimerUserData>();
class TimerUserData final : public engine::Object {
  ENGINE_TYPE(TimerUserData)
 public:
  int64_t ExpirationUtcSeconds = -1;  // since 1970; -1: never set
  int64_t DurationSeconds = 0;        // at its start; 0: not known
};

class ITimerClient {
 public:
  virtual ~ITimerClient() = default;
  // Once for each countdown; also soon after it was registered if it had ended before, or was never
  // set.
  virtual void OnTimerExpired(int64_t expiredSecs) = 0;
};

struct TimerConfiguration {
  bool InitialExpirationEnabled = true;  // one that was never set has expired
  // Begins anew by itself.
  std::optional<engine::TimeSpan> ConstantExpirationTime;
  bool AutoRepeat = false;
};

// Countdowns that go on while the game is closed, one for each client. For somebody who is not
// registered, nothing is left and nothing can be set.
class ITimerService {
 public:
  virtual ~ITimerService() = default;
  // The running one, for who has no locator.
  static inline engine::Ref<ITimerService> Instance;

  // A second call of the same client changes nothing. The module is marked as changed with the
  // timer; it may be none.
  virtual void RegisterTimer(engine::Ref<ITimerClient> client, engine::Ref<TimerUserData> timer,
                             engine::Ref<DataModule> parentDataModule,
                             const TimerConfiguration& configuration = {}) = 0;
  virtual void UnRegisterTimer(const engine::Ref<ITimerClient>& client) = 0;
  virtual void SetTimeRemainingSecs(const engine::Ref<ITimerClient>& client,
                                    int64_t durationSecs) = 0;
  // Negative once it has expired.
  virtual int64_t GetTimeRemainingSecs(const engine::Ref<ITimerClient>& client) const = 0;

  void SetTimeRemainingTime(const engine::Ref<ITimerClient>& client, engine::TimeSpan duration) {
    SetTimeRemainingSecs(client, duration.Ticks() / engine::TimeSpan::kTicksPerSecond);
  }
  engine::TimeSpan GetTimeRemainingTime(const engine::Ref<ITimerClient>& client) const {
    return engine::TimeSpan(GetTimeRemainingSecs(client) * engine::TimeSpan::kTicksPerSecond);
  }
  bool IsExpired(const engine::Ref<ITimerClient>& client) const {
    return GetTimeRemainingSecs(client) < 1;
  }
};

// Measures them by the trusted clock. That may have been ahead when a countdown was set: one with
// more left than it began with begins anew. It looks at one timer a frame, however many there are.
class SimpleTimersService final : public engine::Object,
                                  public ITimerService,
                                  public IInitializeWithContext<IContext>,
                                  public IUpdateable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnUpdate() override;

  void RegisterTimer(engine::Ref<ITimerClient> client, engine::Ref<TimerUserData> timer,
                     engine::Ref<DataModule> parentDataModule,
                     const TimerConfiguration& configuration = {}) override;
  void UnRegisterTimer(const engine::Ref<ITimerClient>& client) override;
  void SetTimeRemainingSecs(const engine::Ref<ITimerClient>& client, int64_t durationSecs) override;
  int64_t GetTimeRemainingSecs(const engine::Ref<ITimerClient>& client) const override;

 private:
  struct Timer {
    engine::Ref<ITimerClient> client;
    engine::Ref<TimerUserData> data;
    engine::Ref<DataModule> module;
    TimerConfiguration configuration;
    bool isTriggered = false;  // the client has been told
  };
  int64_t Remaining(const Timer& timer) const;
  void Set(Timer& timer, int64_t durationSecs) const;

  engine::Ref<ITimeService> m_TimeService;
  std::vector<Timer> m_Timers;
  size_t m_CwIndex = 0;  // of the timer looked at last
};

}  // namespace velmora
