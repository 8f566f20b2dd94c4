#pragma once

#include "meta/packs/PackSettings.h"

namespace velmora {

// How many rungs the shop shows.
constexpr std::size_t kAdSagaPacks = 4;

// A rung of the ladder that the player can climb once a day.
struct AdSagaPackSettings {
  PackSettingsId SettingsId;
  bool IsForFree = false;  // otherwise after an ad
  std::int32_t Count = 1;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("PackSettingsId", SettingsId);
    fields.Add("IsForFree", IsForFree);
    fields.Add("Count", Count);
  }
};

// The same as the shop shows it.
struct AdSagaPack : AdSagaPackSettings {
  int Index = 0;
  bool Claimed = false;
  bool IsActive = false;  // the only one that can be claimed
};

}  // namespace velmora
