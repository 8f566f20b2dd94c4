/*
 * Adds up spins and reward packs, and derives the figures for analytics from a count of spins by
 * bet.
 */
#include "slots/runtime/analytics/SlotSessionData.h"

#include <algorithm>

namespace velmora {

void SlotSessionData::AddSpin(std::int64_t bet, std::int64_t maxUnlockedBet, int speedIndex) {
  ++m_SpinHistory[bet];
  m_MaxUnlockedBet = std::max(m_MaxUnlockedBet, maxUnlockedBet);
  m_SpeedIndex = speedIndex;
}

void SlotSessionData::AddReward(const RewardsReceivedAnalyticsEventContext& packs) {
  // The sums keep their own IsJigsawPuzzle flag; just the pack counts are added.
  RewardsReceivedAnalyticsEventContext& sum = packs.IsJigsawPuzzle ? m_JigsawPacks : m_CityPacks;
  sum.CommonPack += packs.CommonPack;
  sum.UncommonPack += packs.UncommonPack;
  sum.RarePack += packs.RarePack;
  sum.EpicPack += packs.EpicPack;
  sum.LegendaryPack += packs.LegendaryPack;
}

int SlotSessionData::SpinCount() const {
  int count = 0;
  for (const auto& [bet, spins] : m_SpinHistory) count += spins;
  return count;
}

std::int64_t SlotSessionData::AverageBet() const {
  if (m_SpinHistory.empty()) return 0;
  double sum = 0;
  for (const auto& [bet, spins] : m_SpinHistory) sum += static_cast<double>(bet);
  // Bets of 100 played nine times and 300 played once give 200. The fraction is cut off, and the
  // empty history, which would divide by zero, has returned above.
  return static_cast<std::int64_t>(sum / static_cast<double>(m_SpinHistory.size()));
}

}  // namespace velmora
