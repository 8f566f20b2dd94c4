/*
 * Keeps the player's session count and play time in StatisticData and passes both on to analytics.
 * OnStart and regained focus open a stretch of play; losing focus or the command adds it to the
 * total.
 */
#include "services/analytics/StatisticsService.h"

#include <cmath>

#include "framework/core/ServiceCondition.h"

namespace velmora {

ENGINE_DESCRIBE(StatisticData) {
  fields.Add("SessionCount", SessionCount);
  fields.Add("SessionTotalTime", SessionTotalTime);
  fields.Add("AdImpressionCount", AdImpressionCount);
  fields.Add("AdsCumulativeRevenue", AdsCumulativeRevenue);
  fields.Add("InAppCumulativeRevenue", InAppCumulativeRevenue);
}

void StatisticsService::Initialize(engine::Ref<IContext> context) {
  m_TimeService = context->Services().Get<ITimeService>();
  m_Analytics = context->Services().Get<AnalyticsBackendService>();
  m_StatisticData = context->UserData().Get<StatisticData>();
}

void StatisticsService::OnStart() {
  ++m_StatisticData->SessionCount;
  m_StatisticData->MarkAsDirty();
  m_StartTime = std::lround(m_TimeService->Time());
}

// The time is banked before the start is cleared, so time away isn't counted. Focus may come
// before Initialize, hence the check for the data.
void StatisticsService::ApplicationFocus(bool focus) {
  if (!focus) {
    ForceUpdateSessionTime();
    m_StartTime.reset();
  } else if (m_StatisticData && !m_StartTime) {
    m_StartTime = std::lround(m_TimeService->Time());
  }
}

void StatisticsService::ForceUpdateSessionTime() {
  if (!m_StartTime) return;
  const int now = static_cast<int>(std::lround(m_TimeService->Time()));
  // The start moves to now, so no second counts twice: from 100 to 160 adds 60, and the next call
  // counts from 160. A clock that went back adds nothing.
  const int passed = now - std::exchange(*m_StartTime, now);
  if (passed <= 0) return;
  m_StatisticData->SessionTotalTime += passed;
  m_StatisticData->MarkAsDirty();
  m_Analytics->SetUserProperties("SessionCount", std::to_string(m_StatisticData->SessionCount));
  m_Analytics->SetUserProperties("SessionTime", std::to_string(m_StatisticData->SessionTotalTime));
}

void UpdateAnalyticStatistics::Initialize(engine::Ref<IContext> context) {
  m_StatisticsService = context->Services().Get<StatisticsService>();
}

void UpdateAnalyticStatistics::OnExecute() {
  m_StatisticsService->ForceUpdateSessionTime();
  Finish();
}

// The count goes first into the comparison, `number` second.
std::shared_ptr<ICondition> ConditionSessionNumber(ConditionCompare compare, int number) {
  return ServiceCondition<StatisticData>::Make(
      [=](const auto& data) { return Compare(compare, data.SessionCount, number); });
}

}  // namespace velmora
