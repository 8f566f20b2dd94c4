#pragma once

#include <string>

#include "framework/random/IRandom.h"
#include "framework/random/IRandomSelector.h"
#include "slots/outcome/brain/WinDivision.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Spreads a return to player over the wins that a slot can show: each interval of the division
// gives its share evenly to its wins, and the chance of a win is its share divided by its size. The
// chance that is left is the losing spin's.
class RTPDistribution {
 public:
  struct RTPInterval : WinDivisionWeight {
    int winCount = 0;
    float finalRTPPercent = 0;  // of the bet
    float OneWinRTPPercent() const { return finalRTPPercent / static_cast<float>(winCount); }
  };

  RTPDistribution(std::string name, const WinDivisionIntervals& intervals, WinMultiplier rtp);

  const std::string& Name() const { return m_Name; }
  void SetNameSuffix(const std::string& suffix) { m_Name += suffix; }
  WinMultiplier TotalRTP() const { return m_TotalRTP; }
  const std::vector<RTPInterval>& RTPIntervals() const { return m_RTPIntervals; }

  // Takes effect with the next UpdateWinList.
  RTPDistribution& SetRTP(WinMultiplier rtp);
  // Takes so many percent away, all of it from intervals that begin at this win or above it. Takes
  // effect then, too.
  RTPDistribution& DivertRTP(float percent, WinMultiplier from);
  // The provider must outlive the distribution.
  RTPDistribution& UpdateWinList(const ISlotWinListProvider& provider);

  // -1: the win is below every interval.
  int GetIntervalIndex(WinMultiplier win) const;

  // The picker of a spin's win; null, with an error in the log, before there is a win list. A
  // report gets a table of all chances.
  std::unique_ptr<IRandomSelector<WinMultiplier>> GetWinMultiplierSelector(
      IRandom& random, std::string* report = nullptr) const;

  // What the table is made of, for tools.
  std::string DebugLog() const;

 private:
  void UpdateIntervals();

  std::string m_Name;
  WinMultiplier m_TotalRTP;
  std::vector<RTPInterval> m_RTPIntervals;
  const ISlotWinListProvider* m_WinListProvider = nullptr;
};

}  // namespace velmora
