#pragma once

#include "meta/packs/Pack.h"

namespace velmora {

// A rung of the ladder that the player can climb once a day.
struct PackLadderRung {
  PackSettingsId PackSettingsId;
  bool IsForFree = false;  // otherwise after an ad
  std::int32_t Count = 1;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("PackSettingsId", PackSettingsId);
    fields.Add("IsForFree", IsForFree);
    fields.Add("Count", Count);
  }
};

}  // namespace velmora
