#pragma once

#include <stdexcept>
#include <vector>

#include "framework/core/WinMultiplier.h"
#include "framework/random/BaseWeightItem.h"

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
  // Throws std::invalid_argument when a return can't be spread by the weights; then all weigh the
  // same.
  void OnRead() {
    float sum = 0;
    bool isNegative = false;
    for (const WinDivisionWeight& interval : Intervals) {
      sum += interval.m_Weight;
      isNegative |= interval.m_Weight < 0;
    }
    if (sum > 0 && !isNegative) return;
    for (WinDivisionWeight& interval : Intervals) interval.m_Weight = 1;
    throw std::invalid_argument(isNegative ? "a weight of Intervals is below 0"
                                           : "the weights of Intervals sum to nothing");
  }
};

}  // namespace velmora
