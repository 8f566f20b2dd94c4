#include "meta/minigames/MiniGameReport.h"

#include "framework/services/Locator.h"

namespace velmora {

void MiniGameReport::Initialize(IContext& context) {
  m_AnalyticsService = context.Services().Get<AnalyticsService>();
  m_Collector->OnSnapShotTimeExpired.Connect(*this, &MiniGameReport::OnSnapShotTimeExpired);
}

void MiniGameReport::Start(const MiniGameSetting& game, MiniGameType type) {
  m_IsInSlot = !m_AnalyticsService->GameUid().empty();
  m_Collector->Setup(game.SnapShotTimeSpan);
  m_Collector->StartLevel({game.GetMiniGameAnalyticsName(type), game.AnalyticsSettings.GameType},
                          m_IsInSlot ? m_AnalyticsService->GenerateFeatureUid()
                                     : m_AnalyticsService->GenerateGameUid());
}

void MiniGameReport::Finish() {
  m_Collector->FinishLevel(m_AnalyticsService->GetUidContext());
  m_IsInSlot ? m_AnalyticsService->ClearFeatureUid() : m_AnalyticsService->ClearGameUid();
}

}  // namespace velmora
