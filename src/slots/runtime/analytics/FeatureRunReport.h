#pragma once

#include "framework/app/Context.h"
#include "services/analytics/AnalyticsService.h"
#include "slots/runtime/analytics/AnalyticsSlotSessionDataCollector.h"

namespace velmora {

// Tells analytics of a game within a slot: each run is a level of its own.
class FeatureRunReport final : public engine::Object {
 public:
  void Initialize(IContext& context);
  void Start(const SlotGameAnalyticsSettings& settings);
  void AddSpin(std::int64_t bet, std::int64_t maxUnlockedBet, int speedIndex) {
    m_Collector->AddSpin(bet, maxUnlockedBet, speedIndex);
  }
  void End();  // does nothing when its game doesn't run

 private:
  void OnSnapShotTimeExpired();
  LevelAnalyticsUidContext Uid() const;

  bool m_IsRunning = false;  // other games of the slot have reports of their own
  engine::TimeSpan m_SnapShotTimeSpan;
  engine::Ref<AnalyticsService> m_AnalyticsService;
  std::shared_ptr<AnalyticsSlotSessionDataCollector> m_Collector =
      engine::Make<AnalyticsSlotSessionDataCollector>();
};

}  // namespace velmora
