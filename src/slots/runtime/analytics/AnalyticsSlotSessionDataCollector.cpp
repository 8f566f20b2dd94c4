/*
 * Counts spins and rewards twice, for the whole level and since the last snapshot, and publishes
 * both as messages. Setup must come before StartLevel, which starts the timer and listens for
 * rewards until FinishLevel. The timer itself reports nothing: it emits OnSnapShotTimeExpired, and
 * the listener is to call SnapShotLevel with the ids.
 */
#include "slots/runtime/analytics/AnalyticsSlotSessionDataCollector.h"

#include "engine/task/Waits.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Channels = SlotChannelChannelId::Analytics;

// Empties both counts, so that one object can serve one level after another; StartLevel and
// FinishLevel don't.
void AnalyticsSlotSessionDataCollector::Setup(engine::TimeSpan snapShotTimePeriod) {
  m_SessionData = m_SnapShotData = {};
  m_SnapshotTimePeriod = snapShotTimePeriod;
}

void AnalyticsSlotSessionDataCollector::StartLevel(const SlotGameAnalyticsSettings& settings,
                                                   LevelAnalyticsUidContext uidContext) {
  m_Settings = settings;
  ResumeSnapShoting();
  Messages().Subscribe(Channels::ON_REWARDS_RECEIVED, *this,
                       &AnalyticsSlotSessionDataCollector::OnRewardsReceived);
  Messages().Publish(Channels::ON_LEVEL_START,
                     {m_Settings.Id, m_Settings.GameType, std::move(uidContext)});
}

void AnalyticsSlotSessionDataCollector::AddSpin(std::int64_t bet, std::int64_t maxUnlockedBet,
                                                int speedIndex) {
  m_SessionData.AddSpin(bet, maxUnlockedBet, speedIndex);
  m_SnapShotData.AddSpin(bet, maxUnlockedBet, speedIndex);
}

void AnalyticsSlotSessionDataCollector::OnRewardsReceived(
    const RewardsReceivedAnalyticsEventContext& packs) {
  m_SessionData.AddReward(packs);
  m_SnapShotData.AddReward(packs);
}

void AnalyticsSlotSessionDataCollector::SnapShotLevel(LevelAnalyticsUidContext uidContext) {
  // Taken out before publishing, so what comes in meanwhile counts for the next snapshot.
  const SlotSessionData data = std::exchange(m_SnapShotData, {});
  Messages().Publish(Channels::ON_LEVEL_PROGRESS, Describe(data, std::move(uidContext)));
  TellRewards(data);
}

void AnalyticsSlotSessionDataCollector::FinishLevel(LevelAnalyticsUidContext uidContext) {
  // Timer and subscription end first, so that no timed snapshot or reward follows the end of the
  // level.
  PauseSnapShoting();
  Messages().Unsubscribe(Channels::ON_REWARDS_RECEIVED, *this,
                         &AnalyticsSlotSessionDataCollector::OnRewardsReceived);
  Messages().Publish(Channels::ON_LEVEL_END, Describe(m_SessionData, std::move(uidContext)));
  TellRewards(m_SessionData);
}

void AnalyticsSlotSessionDataCollector::PauseSnapShoting() {
  if (m_SnapShotTimer) m_SnapShotTimer->Cancel();
  m_SnapShotTimer.reset();
}

void AnalyticsSlotSessionDataCollector::ResumeSnapShoting() {
  // Ends a running wait first, so two loops don't run side by side.
  PauseSnapShoting();
  // A period of zero or less turns the timed snapshots off; the loop would otherwise emit without
  // a real pause.
  if (m_SnapshotTimePeriod <= engine::TimeSpan()) return;
  m_SnapShotTimer.emplace();
  // Nobody awaits the task. Cancelling its token, as the destructor does through PauseSnapShoting,
  // is what ends it.
  engine::Forget(WaitForSnapShots(m_SnapShotTimer->Token()));
}

engine::Task<> AnalyticsSlotSessionDataCollector::WaitForSnapShots(
    engine::CancellationToken token) {
  while (true) {
    co_await engine::DelayReal(m_SnapshotTimePeriod.TotalSeconds(), token);
    OnSnapShotTimeExpired.Emit();
  }
}

LevelEndAnalyticsEventContext AnalyticsSlotSessionDataCollector::Describe(
    const SlotSessionData& data, LevelAnalyticsUidContext uidContext) const {
  return {{m_Settings.Id, m_Settings.GameType, std::move(uidContext)},
          data.AverageBet(),
          data.MaxUnlockedBet(),
          data.SpinCount(),
          data.SpeedIndex()};
}

void AnalyticsSlotSessionDataCollector::TellRewards(const SlotSessionData& data) {
  // Two messages go out per report, also when no packs came in.
  for (const bool isJigsawPuzzle : {true, false}) {
    Messages().Publish(Channels::ON_REWARDS_RECEIVED_PROGRESS, data.Packs(isJigsawPuzzle));
  }
}

}  // namespace velmora
