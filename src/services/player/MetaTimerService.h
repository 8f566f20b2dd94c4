#pragma once

#include <vector>

#include "framework/time/ITimeService.h"
#include "services/player/GeneralSettings.h"
#include "services/player/TimeZoneService.h"

namespace velmora {

// Begins anew each day.
class IMetaTimerClient {
 public:
  virtual ~IMetaTimerClient() = default;
  virtual void OnDailyReset(engine::TimeSpan timeSinceLastReset) = 0;
};

// A day begins at the settings' DailyResetTime where the player lives. At each start, and from then
// on, this looks whether a new one has begun since the last reset, and tells all services that are
// IMetaTimerClient.
class MetaTimerService final : public engine::Object,
                               public IInitializeWithContext<IContext>,
                               public IStarteable,
                               public IUpdateable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnStart() override;
  void OnUpdate() override;

  // Who comes after the reset of this run hears of it at once.
  void Register(engine::Ref<IMetaTimerClient> client);
  engine::TimeSpan GetTimeToNextReset() const;

 private:
  void BeginDay();
  void Reset(engine::TimeSpan timeSinceLastReset);
  engine::DateTime GetLocalNow() const;
  engine::DateTime GetLocalDayStart() const;

  engine::Ref<GeneralSettings> m_GeneralSettings;
  engine::Ref<CommonUserData> m_CommonUserData;
  engine::Ref<ITimeService> m_ServerTimeService;
  engine::Ref<TimeZoneService> m_TimeZoneService;
  std::vector<engine::Ref<IMetaTimerClient>> m_TimerClients;
  bool m_IsPostResetActive = false;
  double m_NextCheck = 0;  // by the game's clock
};

}  // namespace velmora
