#include "framework/time/ServerTimeService.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "engine/time/TimeZone.h"
#include "framework/core/WebHelper.h"
#include "framework/time/TimerDebugView.h"

namespace velmora {

using engine::DateTime;
using engine::Task;
using engine::TimeSpan;

namespace {

constexpr const char* kWarpPreference = "TimeShift";
constexpr const char* kTimeScaleEffectPreference = "TimeShift_TimeScaleEffect";
constexpr const char* kDebugGroup = "Time";
constexpr double kSecondsBetweenChecks = 5;
constexpr double kSecondsBetweenChecksOffline = 0.5;
constexpr int kToleratedFails = 3;
constexpr double kFadePerFrame = 0.98;
constexpr size_t kDateSize = std::string_view("Sat, 31 Jan 2026 18:30:00 GMT").size();

}  // namespace

ServerTimeService::ServerTimeService(bool withInterpolationByRequest,
                                     std::vector<std::string> probes)
    : m_InterpolateTime(withInterpolationByRequest), m_Probes(std::move(probes)) {
  m_ServerHitUtc = DateTime::DeviceUtcNow();
  m_RealTimeAtHit = engine::GameClock().RealNow();
  const std::string warp = engine::PlayerPreferences().GetText(kWarpPreference);
  if (warp.empty()) return;
  try {
    m_TimeWarp = engine::FromJson<TimeSpan>(warp, kWarpPreference);
  } catch (const std::exception& error) {
    engine::LogWarning("The time is not warped. {}", error.what());
  }
}

DateTime ServerTimeService::ServerUtcNow() const {
  if (!m_InterpolateTime) return m_ServerHitUtc;
  // Real time goes on while the game is paused, so the clock needs no care then.
  const double passed = engine::GameClock().RealNow() - m_RealTimeAtHit;
  return m_ServerHitUtc + TimeSpan::FromSeconds(passed + m_InterpolationDesyncDiff);
}

DateTime ServerTimeService::Now() const {
  return engine::TimeZone().FromUtc(ServerUtcNow()) + m_TimeWarp;
}

float ServerTimeService::Time() const { return static_cast<float>(engine::GameClock().Now()); }

void ServerTimeService::Rebase(DateTime utcNow, bool isTrusted) {
  // The device's clock may say anything: what it opened would stay open while it fades.
  const bool jumps = isTrusted && !m_IsTrusted;
  m_InterpolationDesyncDiff = jumps ? 0 : (ServerUtcNow() - utcNow).TotalSeconds();
  m_IsTrusted = isTrusted;
  m_ServerHitUtc = utcNow;
  m_RealTimeAtHit = engine::GameClock().RealNow();
}

Task<bool> ServerTimeService::CheckTime(std::string site) {
  const int timeout = std::clamp(m_ConsecutivePingFails + 1, 1, 3);
  const PingResult ping = co_await PingWebsite(site, timeout, m_DestroyCancellation.Token());
  const auto header = ping.headers.find("Date");
  if (header == ping.headers.end()) co_return false;
  // A proxy may have added a date of its own behind the site's.
  const auto time = DateTime::ParseHttp(header->second.substr(0, kDateSize));
  if (!time) co_return false;
  // The answer leaves out the fraction of the second. To follow it each time would make countdowns
  // stumble.
  const double ahead = (ServerUtcNow() - *time).TotalSeconds();
  if (!m_IsTrusted || ahead < 0 || ahead >= 1) Rebase(*time, true);
  co_return true;
}

Task<> ServerTimeService::CheckConnections(bool isInitial) {
  const std::vector<std::string> probes = m_Probes;
  for (const std::string& site : probes) {
    if (co_await CheckTime(site)) {
      m_ConsecutivePingFails = 0;
      m_IsInternetReady = true;
      co_return;
    }
  }
  if (++m_ConsecutivePingFails <= kToleratedFails && !isInitial) co_return;
  m_IsInternetReady = false;
  Rebase(DateTime::DeviceUtcNow(), false);
  Messages().Publish(NO_INTERNET_AVAILABLE);
}

Task<> ServerTimeService::CheckPeriodically() {
  while (true) {
    co_await CheckConnections(false);
    // While offline the player waits for the next answer. Without a network a check can fail at
    // once, so that there must be some pause.
    const double pause = m_IsInternetReady ? kSecondsBetweenChecks : kSecondsBetweenChecksOffline;
    co_await engine::DelayReal(pause, m_DestroyCancellation.Token());
  }
}

Task<> ServerTimeService::InitializeAsync(engine::Ref<IContext>) {
  m_DestroyCancellation = engine::CancellationSource();
  m_IsInternetReady = true;
  if (m_TimeWarp != TimeSpan()) ShowTimeWarp();
  return CheckConnections(true);
}

void ServerTimeService::OnStart() { engine::Forget(CheckPeriodically()); }

void ServerTimeService::OnUpdate() { m_InterpolationDesyncDiff *= kFadePerFrame; }

void ServerTimeService::AddTimeWarp(TimeSpan span) {
  if (span > TimeSpan()) m_TimeWarp += span;
  engine::PlayerPreferences().SetText(kWarpPreference, engine::ToJson(m_TimeWarp));
  engine::PlayerPreferences().Flush();
}

void ServerTimeService::ClearTimeWarp() {
  m_TimeWarp = {};
  engine::PlayerPreferences().Delete(kWarpPreference);
  engine::PlayerPreferences().Flush();
}

void ServerTimeService::ShowTimeWarp() { TimerDebugView::Show(*this); }

void ServerTimeService::RegisterDebugCommands(IDebugService& debugService) {
  const auto enableTimeScaleEffect = [](bool isOn) {
    engine::PlayerPreferences().SetInt(kTimeScaleEffectPreference, isOn);
    engine::PlayerPreferences().Flush();
  };
  debugService.RegisterGenericKey(kDebugGroup, "Enable timescale effect",
                                  [=] { enableTimeScaleEffect(true); });
  debugService.RegisterGenericKey(kDebugGroup, "Disable timescale effect",
                                  [=] { enableTimeScaleEffect(false); });
  const std::pair<const char*, TimeSpan> warps[] = {
      {"Add Day", TimeSpan::FromDays(1)},          {"Add 30 Days", TimeSpan::FromDays(30)},
      {"Add Hour", TimeSpan::FromHours(1)},        {"Add Hour 10", TimeSpan::FromHours(10)},
      {"Add Hour 20", TimeSpan::FromHours(20)},    {"Add 1/2 Hour", TimeSpan::FromMinutes(30)},
      {"Add 1/4 Hour", TimeSpan::FromMinutes(15)}, {"Add 10 Minutes", TimeSpan::FromMinutes(10)},
      {"Add 5 Minutes", TimeSpan::FromMinutes(5)}, {"Add 1 Minute", TimeSpan::FromMinutes(1)},
  };
  for (const auto& [name, span] : warps) {
    debugService.RegisterGenericKey(kDebugGroup, name, [this, span] {
      AddTimeWarp(span);
      ShowTimeWarp();
    });
  }
  debugService.RegisterGenericKey(kDebugGroup, "Clear", [this] {
    ClearTimeWarp();
    TimerDebugView::Hide();
  });
}

void ServerTimeService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
