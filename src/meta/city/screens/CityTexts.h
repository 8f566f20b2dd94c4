#pragma once

#include "engine/text/Localisation.h"
#include "meta/city/CityBlueprintSettings.h"

namespace velmora {

// The texts of the city, "City/" and the term.
std::string CityText(std::string_view term,
                     const engine::Localisation::Parameters& parameters = {});

std::string NameOf(const CityBlueprintsBuildingSettings& building);
std::string NameOf(const CityBlueprintsBuildingSettings& building, std::string_view room);

}  // namespace velmora
