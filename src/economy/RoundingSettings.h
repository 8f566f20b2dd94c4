#pragma once

#include <vector>

#include "framework/settings/SettingObject.h"

namespace velmora {

struct RoundingTableRow {
  std::int64_t Max = 0;
  std::int64_t RoundFactor = 1;

  void DescribeTo(engine::Fields& fields);
  void OnRead();
};

// Rounds amounts so that large ones end in zeros.
class RoundingSettings final : public SettingObject {
  ENGINE_TYPE(RoundingSettings)
 public:
  // By the last row whose Max lies below the amount, or by the first row.
  std::int64_t Round(std::int64_t count) const;

  std::vector<RoundingTableRow> ResourceRoundingTable;  // by rising Max
};

}  // namespace velmora
