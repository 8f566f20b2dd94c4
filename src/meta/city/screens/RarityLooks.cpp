#include "meta/city/screens/RarityLooks.h"

#include <fmt/format.h>

namespace velmora {
namespace {

const char* NameOf(int rarity) {
  constexpr std::array kNames = {"common", "uncommon", "rare", "epic", "legendary"};
  return kNames.at(rarity);
}

}  // namespace

std::string PiecePicture(int rarity) { return fmt::format("blueprints/piece-{}", NameOf(rarity)); }

std::string TornPackPicture(BlueprintRarity rarity) {
  return fmt::format("blueprints/torn-{}", NameOf(int(rarity)));
}

AudioActionSettingsId PieceSound(int rarity) {
  return AudioActionSettingsId(fmt::format("blueprint-{}", rarity + 1));
}

}  // namespace velmora
