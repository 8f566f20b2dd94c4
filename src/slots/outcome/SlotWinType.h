#pragma once

#include <vector>

#include "engine/data/Fields.h"
#include "framework/core/WinMultiplier.h"

namespace velmora {

// The size of a win. Larger wins have larger values.
enum class SlotWinType {
  NoWin = 0,
  NormalWin = 1,
  BigWin = 2,
  HugeWin = 3,
  MegaWin = 4,
  EpicWin = 5,
  UltraWin = 6,
};
inline constexpr int kSlotWinTypeCount = 7;

constexpr bool IsHighWin(SlotWinType type) { return type > SlotWinType::NormalWin; }

// Maps keys to values by intervals: each reaches from its From up to the next one's.
template <typename TDivisor, typename TValue>
struct IntervalDivision {
  struct IntervalItem {
    TDivisor From{};
    TValue Value{};

    void DescribeTo(engine::Fields& fields) {
      fields.Add("From", From);
      fields.Add("Value", Value);
    }
  };

  TValue m_DefaultValue{};  // below every interval
  std::vector<IntervalItem> m_Intervals;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("m_DefaultValue", m_DefaultValue);
    fields.Add("m_Intervals", m_Intervals);
  }

  // The last interval that does not begin above the value; -1: none.
  int GetIntervalIndex(const TDivisor& value) const {
    int index = static_cast<int>(m_Intervals.size()) - 1;
    while (index >= 0 && m_Intervals[index].From > value) --index;
    return index;
  }
  TValue GetIntervalValue(const TDivisor& value) const {
    const int index = GetIntervalIndex(value);
    return index < 0 ? m_DefaultValue : m_Intervals[index].Value;
  }
};

using WinTypeIntervals = IntervalDivision<WinMultiplier, SlotWinType>;

}  // namespace velmora
