#include "economy/boosters/BoosterService.h"

#include "economy/CurrencyValue.h"
#include "engine/data/EnumNames.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Boosters";

}  // namespace

void BoosterTimerClient::RegisterTimer(engine::Ref<ITimerService> timers,
                                       BoostersDataModule& data) {
  m_TimerService = std::move(timers);
  m_TimerService->RegisterTimer(*this, data.GetTimerData(m_Settings.BoosterType), data);
  SetIsExpired(m_TimerService->IsExpired(*this));
}

void BoosterTimerClient::SetExpiration(engine::TimeSpan remaining) {
  m_TimerService->SetTimeRemainingTime(*this, remaining);
  SetIsExpired(m_TimerService->IsExpired(*this));
}

void BoosterTimerClient::SetIsExpired(bool isExpired) {
  if (std::exchange(m_IsExpired, isExpired) != isExpired) OnExpirationChanged.Emit(*this);
}

void BoosterService::Initialize(engine::Ref<IContext> context) {
  const auto timers = context->Services().Get<ITimerService>();
  const auto data = context->UserData().Get<BoostersDataModule>();
  m_BoosterTypes = context->Settings().Get<BoostersSettings>()->BoosterTypeCollection;
  for (const BoosterTypeSettings* type : m_BoosterTypes->GetAll()) {
    const auto timer = m_Timers.emplace_back(engine::Make<BoosterTimerClient>(*type));
    timer->OnExpirationChanged.Connect(*this, &BoosterService::OnTimerExpirationChanged);
    timer->RegisterTimer(timers, *data);
  }
}

void BoosterService::DeInitialize() {
  for (const auto& timer : std::exchange(m_Timers, {})) timer->UnregisterTimer();
}

void BoosterService::OnTimerExpirationChanged(BoosterTimerClient& timer) {
  OnBoosterStateChanged.Emit(timer.Settings().BoosterType, !timer.IsExpired());
}

BoosterTimerClient* BoosterService::Find(BoosterType type) const {
  for (const auto& timer : m_Timers) {
    if (timer->Settings().BoosterType == type) return timer.get();
  }
  return nullptr;
}

bool BoosterService::IsBoosterActive(BoosterType type) const {
  const BoosterTimerClient* timer = Find(type);
  return timer && !timer->IsExpired();
}

engine::TimeSpan BoosterService::GetBoosterExpirationIn(BoosterType type) const {
  BoosterTimerClient* timer = Find(type);
  return timer ? timer->GetExpiration() : engine::TimeSpan();
}

WinMultiplier BoosterService::GetBoosterMultiplier(BoosterType type) const {
  const BoosterTimerClient* timer = Find(type);
  return timer && !timer->IsExpired() ? timer->Settings().AdditiveMultiplier : WinMultiplier::ZERO;
}

std::int64_t BoosterService::ApplyBooster(BoosterType type, std::int64_t value) const {
  return value + ScaleAmount(value, GetBoosterMultiplier(type).Percent, 100);
}

void BoosterService::ActivateBooster(const BoosterPack& pack) {
  ActivateBooster(pack.BoosterTypeID->BoosterType, pack.Expiration);
}

void BoosterService::ActivateBooster(BoosterType type, engine::TimeSpan expiration) {
  BoosterTimerClient* timer = Find(type);
  if (!timer) throw std::invalid_argument(engine::EnumName(type) + " boosters have no settings");
  timer->SetExpiration(timer->IsExpired() ? expiration : timer->GetExpiration() + expiration);
}

void BoosterService::RegisterDebugCommands(IDebugService& debugService) {
  using engine::TimeSpan;
  for (const auto& timer : m_Timers) {
    const BoosterType type = timer->Settings().BoosterType;
    const std::string name = engine::EnumName(type);
    debugService.RegisterGenericKey(kDebugGroup, fmt::format("Clear {} booster", name),
                                    [timer] { timer->SetExpiration(TimeSpan()); });
    for (const auto& [label, time] :
         {std::pair("10s", TimeSpan::FromSeconds(10)), std::pair("1m", TimeSpan::FromMinutes(1)),
          std::pair("1h", TimeSpan::FromHours(1))}) {
      debugService.RegisterGenericKey(kDebugGroup, fmt::format("Add {} booster {}", name, label),
                                      [this, type, time] { ActivateBooster(type, time); });
    }
  }
}

void BoosterService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
