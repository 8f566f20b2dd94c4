#include "meta/city/CityBlueprintsCityService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

using engine::DateTime;
using engine::TimeSpan;

namespace {
constexpr const char* kReminder = "NotificationCityMaxIncome";
}  // namespace

void CityBlueprintsCityService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<CityBlueprintSettings>();
  m_UserData = context->UserData().Get<CityBlueprintUserData>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_NotificationService = context->Services().Get<NotificationService>();
}

// Who emptied the till by a clock far ahead finds nothing in it to tap, and so to book.
void CityBlueprintsCityService::OnStart() {
  if (m_UserData->LastIncomeUTC > m_TimeService->UtcNow() + m_Settings->TillSize) BookIncome();
}

int CityBlueprintsCityService::GetEarningLevels(
    const CityBlueprintsBuildingSettings& building) const {
  return building.Income + building.RoomCount() * m_Settings->Buildings->RoomLevels();
}

int CityBlueprintsCityService::GetEarningLevels() const {
  int levels = 0;
  const int most = m_Settings->Buildings->RoomLevels();
  for (const auto* building : m_Settings->Buildings->GetAll()) {
    const auto* const built = m_UserData->FindBuilding(*building);
    if (!built) continue;
    levels += building->Income;
    for (const auto& [room, level] : built->RoomLevels) levels += std::min(level, most);
  }
  return levels;
}

CurrencyValue CityBlueprintsCityService::GetIncomePerDay(int levels) const {
  int allLevels = 0;
  for (const auto* building : m_Settings->Buildings->GetAll()) {
    allLevels += GetEarningLevels(*building);
  }
  CurrencyValue income = m_PlayerBetsUnlockService->GetSuggestedBet();
  income.Value =
      static_cast<std::int64_t>(static_cast<double>(income.Value) * m_Settings->IncomePerDay *
                                levels / std::max(allLevels, 1));
  return income;
}

CurrencyValue CityBlueprintsCityService::GetFullIncomePerDay(
    const CityBlueprintsBuildingSettings& building) const {
  return GetIncomePerDay(GetEarningLevels(building));
}

CurrencyValue CityBlueprintsCityService::GetTillSize() const {
  CurrencyValue size = GetIncomePerDay();
  size.Value =
      static_cast<std::int64_t>(static_cast<double>(size.Value) * m_Settings->TillSize.TotalDays());
  return size;
}

CurrencyValue CityBlueprintsCityService::GetClaimableIncome() const {
  const std::int64_t booked = m_UserData->m_ClaimableCityIncome;
  const TimeSpan since = m_TimeService->UtcNow() - std::max(m_UserData->LastIncomeUTC, DateTime());
  CurrencyValue income = GetIncomePerDay();
  const double earned = static_cast<double>(income.Value) *
                        std::clamp(since, TimeSpan(), m_Settings->TillSize).TotalDays();
  // A till that was fuller than it could be now keeps its coins.
  income.Value =
      std::max(booked, std::min(booked + static_cast<std::int64_t>(earned), GetTillSize().Value));
  return income;
}

bool CityBlueprintsCityService::IsTillFull() const {
  const std::int64_t size = GetTillSize().Value;
  return size > 0 && GetClaimableIncome().Value >= size;
}

std::optional<TimeSpan> CityBlueprintsCityService::GetTimeToFullTill() const {
  const std::int64_t perDay = GetIncomePerDay().Value;
  if (perDay <= 0) return std::nullopt;
  const std::int64_t missing = GetTillSize().Value - GetClaimableIncome().Value;
  return TimeSpan::FromDays(static_cast<double>(std::max<std::int64_t>(missing, 0)) /
                            static_cast<double>(perDay));
}

void CityBlueprintsCityService::BookIncome() {
  m_UserData->m_ClaimableCityIncome = GetClaimableIncome().Value;
  // A clock that went back must not earn the same hours again. The till held no more of them than
  // its size, so it never stands still for longer.
  const DateTime now = m_TimeService->UtcNow();
  m_UserData->LastIncomeUTC =
      std::clamp(m_UserData->LastIncomeUTC, now, now + m_Settings->TillSize);
  m_UserData->MarkAsDirty();
}

void CityBlueprintsCityService::RemindOfFullTill() {
  if (!m_NotificationService) return;
  const TimeSpan time = GetTimeToFullTill().value_or(TimeSpan());
  if (time < TimeSpan::FromSeconds(1)) return m_NotificationService->RemoveNotification(kReminder);
  m_NotificationService->SendNotification(kReminder, time);
}

CurrencyValue CityBlueprintsCityService::Collect() {
  BookIncome();
  const CurrencyValue income = GetClaimableIncome();
  m_UserData->m_ClaimableCityIncome = 0;
  m_CurrencyInventoryService->Add(income, true);
  RemindOfFullTill();
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = "city_income", .Value = income.Value});
  return income;
}

}  // namespace velmora
