#pragma once

#include "hub/sidebar/PackFeatureUnlockCommand.h"
#include "meta/city/CityBlueprintPacksService.h"

namespace velmora {

using CityBlueprintsUnlockFeatureCommand = PackFeatureUnlockCommandOf<CityBlueprintPacksService>;

}  // namespace velmora
