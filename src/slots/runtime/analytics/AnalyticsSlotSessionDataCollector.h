#pragma once

#include <optional>

#include "engine/object/Signal.h"
#include "engine/task/Cancellation.h"
#include "engine/task/Task.h"
#include "services/analytics/SlotAnalyticsSettings.h"
#include "slots/runtime/analytics/SlotSessionData.h"

namespace velmora {

// Reports one visit to a game, a level for analytics: its start, what happens from time to time,
// and all of it at the end. Who plays the game tells of its spins and answers each
// OnSnapShotTimeExpired with SnapShotLevel.
class AnalyticsSlotSessionDataCollector final : public engine::Object {
 public:
  ~AnalyticsSlotSessionDataCollector() override { PauseSnapShoting(); }

  engine::Signal<> OnSnapShotTimeExpired;

  void Setup(engine::TimeSpan snapShotTimePeriod);
  void StartLevel(const SlotGameAnalyticsSettings& settings, LevelAnalyticsUidContext uidContext);
  void AddSpin(std::int64_t bet, std::int64_t maxUnlockedBet, int speedIndex);
  void SnapShotLevel(LevelAnalyticsUidContext uidContext);
  void PauseSnapShoting();
  void ResumeSnapShoting();  // the next one is a whole period away
  void FinishLevel(LevelAnalyticsUidContext uidContext);

 private:
  engine::Task<> WaitForSnapShots(engine::CancellationToken token);
  void OnRewardsReceived(const RewardsReceivedAnalyticsEventContext& packs);
  LevelEndAnalyticsEventContext Describe(const SlotSessionData& data,
                                         LevelAnalyticsUidContext uidContext) const;
  static void TellRewards(const SlotSessionData& data);

  SlotSessionData m_SessionData;
  SlotSessionData m_SnapShotData;  // since the last one
  engine::TimeSpan m_SnapshotTimePeriod;
  std::optional<engine::CancellationSource> m_SnapShotTimer;
  SlotGameAnalyticsSettings m_Settings;
};

}  // namespace velmora
