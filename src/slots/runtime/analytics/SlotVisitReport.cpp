/*
 * Reports a slot visit as a level through a collector, under the id that the analytics service
 * makes in Start. Spins are counted here unless a feature is active, and the snapshot timer pauses
 * meanwhile. Finish ends the level and also runs from DeInitialize.
 */
#include "slots/runtime/analytics/SlotVisitReport.h"

#include "engine/log/LogFailure.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

// Who listens to analytics must not keep anybody from playing.
template <typename Report>
void Try(Report report) {
  engine::LogFailure(report, "A visit of a slot can't be reported");
}

}  // namespace

void SlotVisitReport::Initialize(engine::Ref<ISlotContext> context) {
  m_AnalyticsService = context->Services().Get<AnalyticsService>();
  m_SlotUserData = context->UserData().Get<SlotUserData>();
  m_Collector->Setup(context->Settings().Get<SlotAnalyticsSettings>()->SnapShotTimeSpan);
  m_Collector->OnSnapShotTimeExpired.Connect(*this, &SlotVisitReport::OnSnapShotTimeExpired);
  m_SlotContext = std::move(context);
}

void SlotVisitReport::Start() {
  Try([this] {
    m_Collector->StartLevel(m_SlotContext->GetSlotSettings().AnalyticsSettings,
                            m_AnalyticsService->GenerateGameUid());
  });
}

void SlotVisitReport::OnFeatureActive(bool active) {
  m_FeatureActive = active;
  // Just the timer stops; rewards still count for the visit. Resuming starts a whole new period.
  active ? m_Collector->PauseSnapShoting() : m_Collector->ResumeSnapShoting();
}

void SlotVisitReport::OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) {
  if (m_FeatureActive) return;
  m_Collector->AddSpin(slotData.CurrentSpin()->Bet().Value, maxUnlockedBet,
                       m_SlotUserData->SpeedIndex());
}

void SlotVisitReport::OnSnapShotTimeExpired() {
  Try([this] { m_Collector->SnapShotLevel({m_AnalyticsService->GameUid(), {}}); });
}

void SlotVisitReport::Finish() {
  // No service means that Initialize hasn't run; an empty id means that the visit wasn't started
  // or is already finished.
  if (!m_AnalyticsService || m_AnalyticsService->GameUid().empty()) return;
  Try([this] { m_Collector->FinishLevel({m_AnalyticsService->GameUid(), {}}); });
  // Stands outside Try, so that the id goes even when the report has failed and a second Finish
  // doesn't send it again.
  m_AnalyticsService->ClearGameUid();
}

}  // namespace velmora
