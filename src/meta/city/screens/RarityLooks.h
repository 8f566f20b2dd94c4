#pragma once

#include <string>

#include "framework/audio/AudioActionSettingsId.h"
#include "meta/city/BlueprintPieces.h"

// How a rarity of blueprints looks and sounds, the common one being 0.
namespace velmora {

std::string PiecePicture(int rarity);
std::string TornPackPicture(BlueprintRarity rarity);
// When a piece lands.
AudioActionSettingsId PieceSound(int rarity);

}  // namespace velmora
