#pragma once

#include <stdexcept>
#include <vector>

#include "framework/random/BaseWeightItem.h"
#include "slots/outcome/WinMultiplier.h"

namespace velmora {

// An interval of wins, up to the next one's FromWin, and its share of the return to player.
struct WinDivisionWeight : BaseWeightItem {
  WinMultiplier FromWin;

  void DescribeTo(engine::Fields& fields) {
    BaseWeightItem::DescribeTo(fields);
    fields.Add("FromWin", FromWin);
  }
};

struct WinDivisionIntervals {
  std::vector<WinDivisionWeight> Intervals;  // by rising FromWin

  void DescribeTo(engine::Fields& fields) { fields.Add("Intervals", Intervals); }
  // Throws std::invalid_argument when there is no weight to spread by; then all weigh the same.
  void OnRead() {
    float sum = 0;
    for (const WinDivisionWeight& interval : Intervals) sum += interval.m_Weight;
    if (sum > 0) return;
    for (WinDivisionWeight& interval : Intervals) interval.m_Weight = 1;
    throw std::invalid_argument("the weights of Intervals sum to nothing");
  }
};

}  // namespace velmora
