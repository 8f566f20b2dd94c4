#pragma once

#include <map>

#include "services/analytics/AnalyticsEvents.h"

namespace velmora {

// The figures of one stretch of play.
class SlotSessionData {
 public:
  void AddSpin(std::int64_t bet, std::int64_t maxUnlockedBet, int speedIndex);
  void AddReward(const RewardsReceivedAnalyticsEventContext& packs);

  int SpinCount() const;
  // Of the different bets: how often each was played doesn't matter.
  std::int64_t AverageBet() const;
  std::int64_t MaxUnlockedBet() const { return m_MaxUnlockedBet; }
  int SpeedIndex() const { return m_SpeedIndex; }  // of the last spin
  const RewardsReceivedAnalyticsEventContext& Packs(bool isJigsawPuzzle) const {
    return isJigsawPuzzle ? m_JigsawPacks : m_CityPacks;
  }

 private:
  std::map<std::int64_t, int> m_SpinHistory;  // spins by bet
  std::int64_t m_MaxUnlockedBet = 0;
  int m_SpeedIndex = 0;
  RewardsReceivedAnalyticsEventContext m_JigsawPacks{.IsJigsawPuzzle = true};
  RewardsReceivedAnalyticsEventContext m_CityPacks;
};

}  // namespace velmora
