/*
 * Rounds an amount to a multiple of the factor that its size selects from the table.
 */
#include "economy/RoundingSettings.h"

#include <algorithm>

namespace velmora {

void RoundingTableRow::DescribeTo(engine::Fields& fields) {
  fields.Add("Max", Max);
  fields.Add("RoundFactor", RoundFactor);
}

void RoundingTableRow::OnRead() {
  if (RoundFactor > 0) return;
  // Set before throwing, so that the row doesn't make Round divide by 0, should it stay in the
  // table.
  RoundFactor = 1;
  throw std::invalid_argument("RoundFactor must be above 0; this row doesn't round");
}

ENGINE_DESCRIBE(RoundingSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("ResourceRoundingTable", ResourceRoundingTable);
}

std::int64_t RoundingSettings::Round(std::int64_t count) const {
  if (ResourceRoundingTable.empty()) return count;
  auto row = std::ranges::find_if(
      ResourceRoundingTable, [count](const RoundingTableRow& row) { return row.Max >= count; });
  // The row before the first whose Max reaches the amount; when none does, the last.
  if (row != ResourceRoundingTable.begin()) --row;
  const std::int64_t remainder = count % row->RoundFactor;
  // 1,234 by 50 leaves 34, above half, and becomes 1,250; 1,225 leaves exactly half and becomes
  // 1,200.
  return count - remainder + (remainder > row->RoundFactor / 2 ? row->RoundFactor : 0);
}

}  // namespace velmora
