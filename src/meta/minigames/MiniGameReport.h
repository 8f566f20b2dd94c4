#pragma once

#include "framework/app/Context.h"
#include "meta/minigames/MiniGameSettings.h"
#include "services/analytics/AnalyticsService.h"
#include "slots/runtime/analytics/AnalyticsSlotSessionDataCollector.h"

namespace velmora {

// Tells analytics of one visit to a mini game.
class MiniGameReport final : public engine::Object {
 public:
  void Initialize(IContext& context);
  void Start(const MiniGameSetting& game, MiniGameType type);
  void AddTurn() { m_Collector->AddSpin(0, 0, 1); }
  void Finish();

 private:
  void OnSnapShotTimeExpired() { m_Collector->SnapShotLevel(m_AnalyticsService->GetUidContext()); }

  bool m_IsInSlot = false;  // for who has run out of coins there
  engine::Ref<AnalyticsService> m_AnalyticsService;
  std::shared_ptr<AnalyticsSlotSessionDataCollector> m_Collector =
      engine::Make<AnalyticsSlotSessionDataCollector>();
};

}  // namespace velmora
