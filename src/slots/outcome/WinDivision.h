#pragma once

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
};

}  // namespace velmora
