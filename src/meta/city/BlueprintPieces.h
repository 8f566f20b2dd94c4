#pragma once

#include <array>
#include <cstdint>

namespace velmora {

// Of packs of blueprints and of their pieces.
enum class BlueprintRarity { Common, Uncommon, Rare, Epic, Legendary };

// How many pieces of each rarity, the common ones first: what the player has, a price, a pack.
using BlueprintPieces = std::array<std::int32_t, 5>;

BlueprintPieces AddPieces(const BlueprintPieces& a, const BlueprintPieces& b);
// What of the price the player doesn't have.
BlueprintPieces GetMissingPieces(const BlueprintPieces& pieces, const BlueprintPieces& price);
bool HasPieces(const BlueprintPieces& pieces, const BlueprintPieces& price);
std::int32_t CountPieces(const BlueprintPieces& pieces);

}  // namespace velmora
