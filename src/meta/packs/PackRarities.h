#pragma once

#include <array>
#include <optional>

#include "meta/packs/PackSettings.h"

namespace velmora {

// Which packs of a game analytics call common to legendary.
struct PackRarities {
  static constexpr std::array<const char*, 5> kNames = {"common", "uncommon", "rare", "epic",
                                                        "legendary"};

  PackSettingsId CommonPackID;
  PackSettingsId UncommonPackID;
  PackSettingsId RarePackID;
  PackSettingsId EpicPackID;
  PackSettingsId LegendaryPackID;

  // Its place among the names; none for a pack of another kind.
  std::optional<std::size_t> Find(const PackSettingsId& pack) const;
  std::string GetRarityName(const PackSettingsId& pack) const;  // may be empty
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
