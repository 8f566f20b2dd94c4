#include "meta/packs/PackDropSettings.h"

#include "engine/log/Log.h"

namespace velmora {

void PackDropChance::DescribeTo(engine::Fields& fields) {
  fields.Add("PackId", PackId);
  fields.Add("MinBetDelta", MinBetDelta);
  fields.Add("MinBetIndex", MinBetIndex);
  fields.Add("MinMaxWeight", MinMaxWeight);
}

void PackDropSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("MinMaxDropChance", MinMaxDropChance);
  fields.Add("PackDropChances", PackDropChances);
}

void PackDropSettings::Check(const std::string& path) {
  std::vector<PackSettingsId> seen;
  std::erase_if(PackDropChances, [&](const PackDropChance& each) {
    if (!each.PackId.IsValid()) {
      engine::LogError("{}, PackDropChances: one names no pack", path);
      return true;
    }
    if (std::ranges::find(seen, each.PackId) != seen.end()) {
      engine::LogError("{}, PackDropChances: {} stands there twice", path, each.PackId.ToText());
      return true;
    }
    seen.push_back(each.PackId);
    return false;
  });
}

}  // namespace velmora
