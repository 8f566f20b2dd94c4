#include "framework/time/SimpleTimersService.h"

#include <algorithm>

#include "framework/services/Locator.h"

namespace velmora {

using engine::Ref;

namespace {

// Null when the client has none.
template <typename Timers>
auto* FindTimer(Timers& timers, const Ref<ITimerClient>& client) {
  const auto found = std::find_if(timers.begin(), timers.end(),
                                  [&](const auto& timer) { return timer.client == client; });
  return found == timers.end() ? nullptr : &*found;
}

// Not one from a damaged file that ends in a million years: no TimeSpan could tell what is left.
bool IsPossible(const TimerUserData& timer) {
  constexpr int64_t kMost = 100'000'000'000;  // seconds, 3000 years
  const auto isTime = [](int64_t seconds) { return -kMost < seconds && seconds < kMost; };
  return isTime(timer.ExpirationUtcSeconds) && isTime(timer.DurationSeconds);
}

}  // namespace

ENGINE_DESCRIBE(TimerUserData) {
  fields.Add("ExpirationUtcSeconds", ExpirationUtcSeconds);
  fields.Add("DurationSeconds", DurationSeconds);
}

void SimpleTimersService::Initialize(Ref<IContext> context) {
  Instance = this;
  m_TimeService = context->Services().Get<ITimeService>();
}

void SimpleTimersService::DeInitialize() {
  if (Instance.Get() == this) Instance = nullptr;
  m_Timers.clear();
}

int64_t SimpleTimersService::Remaining(const Timer& timer) const {
  const int64_t left = timer.data->ExpirationUtcSeconds - m_TimeService->UtcNow().ToUnixSeconds();
  const int64_t most = timer.data->DurationSeconds;
  return most > 0 ? std::min(left, most) : left;
}

void SimpleTimersService::Set(Timer& timer, int64_t durationSecs) const {
  timer.data->ExpirationUtcSeconds = m_TimeService->UtcNow().ToUnixSeconds() + durationSecs;
  timer.data->DurationSeconds = durationSecs;
  if (timer.module) timer.module->MarkAsDirty();
}

void SimpleTimersService::RegisterTimer(Ref<ITimerClient> client, Ref<TimerUserData> timer,
                                        Ref<DataModule> parentDataModule,
                                        const TimerConfiguration& configuration) {
  if (FindTimer(m_Timers, client)) return;
  if (timer && !IsPossible(*timer)) timer->ExpirationUtcSeconds = timer->DurationSeconds = 0;
  m_Timers.push_back(
      {std::move(client), std::move(timer), std::move(parentDataModule), configuration});
}

void SimpleTimersService::UnRegisterTimer(const Ref<ITimerClient>& client) {
  std::erase_if(m_Timers, [&](const Timer& timer) { return timer.client == client; });
}

void SimpleTimersService::SetTimeRemainingSecs(const Ref<ITimerClient>& client,
                                               int64_t durationSecs) {
  Timer* timer = FindTimer(m_Timers, client);
  if (!timer) return;
  timer->isTriggered = false;
  Set(*timer, durationSecs);
}

int64_t SimpleTimersService::GetTimeRemainingSecs(const Ref<ITimerClient>& client) const {
  const Timer* timer = FindTimer(m_Timers, client);
  return timer ? Remaining(*timer) : 0;
}

void SimpleTimersService::OnUpdate() {
  if (m_Timers.empty()) return;
  m_CwIndex = (m_CwIndex + 1) % m_Timers.size();
  Timer& timer = m_Timers[m_CwIndex];
  if (!timer.client || !timer.data) {
    m_Timers.erase(m_Timers.begin() + static_cast<ptrdiff_t>(m_CwIndex));
    return;
  }
  const int64_t latestEnd = m_TimeService->UtcNow().ToUnixSeconds() + timer.data->DurationSeconds;
  if (timer.data->DurationSeconds > 0 && timer.data->ExpirationUtcSeconds > latestEnd) {
    Set(timer, timer.data->DurationSeconds);
  }
  if (Remaining(timer) >= 1) {
    timer.isTriggered = false;  // the clock may have gone back behind an end that was told
    return;
  }
  if (timer.isTriggered) return;
  const TimerConfiguration configuration = timer.configuration;
  const bool wasSet = timer.data->ExpirationUtcSeconds != -1;
  if (!wasSet && !configuration.InitialExpirationEnabled) return;
  timer.isTriggered = true;
  const Ref<ITimerClient> client = timer.client;
  client->OnTimerExpired(-Remaining(timer));
  if (configuration.AutoRepeat && configuration.ConstantExpirationTime) {
    SetTimeRemainingTime(client, *configuration.ConstantExpirationTime);
  }
}

}  // namespace velmora
