#include "meta/packs/PackRarities.h"

#include <algorithm>

namespace velmora {

void PackRarities::DescribeTo(engine::Fields& fields) {
  fields.Add("CommonPackID", CommonPackID);
  fields.Add("UncommonPackID", UncommonPackID);
  fields.Add("RarePackID", RarePackID);
  fields.Add("EpicPackID", EpicPackID);
  fields.Add("LegendaryPackID", LegendaryPackID);
}

std::optional<std::size_t> PackRarities::Find(const PackSettingsId& pack) const {
  const std::array packs = {&CommonPackID, &UncommonPackID, &RarePackID, &EpicPackID,
                            &LegendaryPackID};
  const auto found =
      std::ranges::find_if(packs, [&](const PackSettingsId* each) { return *each == pack; });
  return found == packs.end() ? std::nullopt : std::optional(found - packs.begin());
}

std::string PackRarities::GetRarityName(const PackSettingsId& pack) const {
  const auto place = Find(pack);
  return place ? kNames[*place] : "";
}

}  // namespace velmora
