#include "services/player/MetaTimerService.h"

#include "engine/log/LogFailure.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

using engine::TimeSpan;

void MetaTimerService::Initialize(engine::Ref<IContext> context) {
  m_GeneralSettings = context->Settings().Get<GeneralSettings>();
  m_CommonUserData = context->UserData().Get<CommonUserData>();
  m_ServerTimeService = context->Services().Get<ITimeService>();
  m_TimeZoneService = context->Services().Get<TimeZoneService>();
  m_TimerClients = context->Services().GetAll<IMetaTimerClient>();
}

void MetaTimerService::OnStart() {
  if (m_GeneralSettings->DailyResetOnStart) {
    Reset(TimeSpan::FromMinutes(1));
  } else {
    BeginDay();
  }
}

void MetaTimerService::OnUpdate() {
  if (m_GeneralSettings->DailyResetOnStart || engine::GameClock().Now() < m_NextCheck) return;
  m_NextCheck = engine::GameClock().Now() + 1;
  BeginDay();
}

void MetaTimerService::BeginDay() {
  const engine::DateTime now = m_ServerTimeService->UtcNow();
  engine::DateTime last = m_CommonUserData->LastDailyResetUTC;
  // A device whose clock was wrong has set it, or its file is damaged.
  if (last < engine::DateTime() || last - now > TimeSpan::FromDays(1)) last = {};
  if (m_TimeZoneService->ConvertUtcToTimeZone(last) >= GetLocalDayStart()) return;
  Reset(now - last);
  m_CommonUserData->SetLastDailyResetUtc(now);
}

void MetaTimerService::Reset(TimeSpan timeSinceLastReset) {
  for (const auto& client : m_TimerClients) {
    // One that fails must not keep the game from starting, today and every day after.
    engine::LogFailure([&] { client->OnDailyReset(timeSinceLastReset); }, "A daily reset fails");
  }
  m_IsPostResetActive = true;
}

void MetaTimerService::Register(engine::Ref<IMetaTimerClient> client) {
  m_TimerClients.push_back(client);
  if (m_IsPostResetActive) client->OnDailyReset(TimeSpan());
}

engine::DateTime MetaTimerService::GetLocalNow() const {
  return m_TimeZoneService->ConvertUtcToTimeZone(m_ServerTimeService->UtcNow());
}

engine::DateTime MetaTimerService::GetLocalDayStart() const {
  const engine::DateTime now = GetLocalNow();
  const engine::DateTime today = now.Date() + m_GeneralSettings->DailyResetTime;
  return today <= now ? today : today - TimeSpan::FromDays(1);
}

TimeSpan MetaTimerService::GetTimeToNextReset() const {
  return GetLocalDayStart() + TimeSpan::FromDays(1) - GetLocalNow();
}

}  // namespace velmora
