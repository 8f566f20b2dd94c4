/*
 * Wraps a collector so that a game inside a slot is reported as a level under its own id. Start
 * resets the collector and makes the id; End reports the run and clears it.
 */
#include "slots/runtime/analytics/FeatureRunReport.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

void FeatureRunReport::Initialize(IContext& context) {
  m_AnalyticsService = context.Services().Get<AnalyticsService>();
  m_SnapShotTimeSpan = context.Settings().Get<SlotAnalyticsSettings>()->SnapShotTimeSpan;
  m_Collector->OnSnapShotTimeExpired.Connect(*this, &FeatureRunReport::OnSnapShotTimeExpired);
}

void FeatureRunReport::Start(const SlotGameAnalyticsSettings& settings) {
  m_Collector->Setup(m_SnapShotTimeSpan);  // forgets the run before
  m_Collector->StartLevel(settings, m_AnalyticsService->GenerateFeatureUid());
  m_IsRunning = true;
}

void FeatureRunReport::End() {
  if (!std::exchange(m_IsRunning, false)) return;
  // Must come before ClearFeatureUid, as Uid reads the id from the service.
  m_Collector->FinishLevel(Uid());
  m_AnalyticsService->ClearFeatureUid();
}

void FeatureRunReport::OnSnapShotTimeExpired() { m_Collector->SnapShotLevel(Uid()); }

LevelAnalyticsUidContext FeatureRunReport::Uid() const {
  // The feature's id comes first and the visit's second; a visit's own report leaves the second
  // empty.
  return {m_AnalyticsService->FeatureUid(), m_AnalyticsService->GameUid()};
}

}  // namespace velmora
