#pragma once

#include "meta/city/CityBlueprintPacksService.h"
#include "meta/packs/PackConditions.h"

namespace velmora {

constexpr auto CityBlueprintsEnabledCondition = &IsPackGameEnabled<CityBlueprintPacksService>;
constexpr auto CityBlueprintPackDroppedCondition = &HasPackDropped<CityBlueprintPacksService>;
constexpr auto CityBlueprintPackTutorialLevelCondition =
    &ComparePackLevel<CityBlueprintPacksService>;

}  // namespace velmora
