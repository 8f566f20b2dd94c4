#include "meta/packs/PackGameSettings.h"

#include "engine/log/Log.h"

namespace velmora {

void PackDropChance::DescribeTo(engine::Fields& fields) {
  fields.Add("PackId", PackId);
  fields.Add("MinBetDelta", MinBetDelta);
  fields.Add("MinBetIndex", MinBetIndex);
  fields.Add("MinMaxWeight", MinMaxWeight);
}

void PackGameSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("Enabled", Enabled);
  fields.Add("TutorialPackRequiredLevel", TutorialPackRequiredLevel);
  fields.Add("TutorialPack", TutorialPack);
  fields.Add("MinMaxDropChance", MinMaxDropChance);
  fields.Add("PackDropChances", PackDropChances);
}

void PackGameSettings::Check(const std::string& path) {
  std::vector<PackSettingsId> seen;
  std::erase_if(PackDropChances, [&](const PackDropChance& each) {
    const char* error = nullptr;
    if (!each.PackId.IsValid()) {
      error = "one names no pack";
    } else if (std::ranges::find(seen, each.PackId) != seen.end()) {
      error = "a pack is there twice";
    }
    seen.push_back(each.PackId);
    if (error) engine::LogError("{}, PackDropChances: {}", path, error);
    return error != nullptr;
  });
}

}  // namespace velmora
