#include "meta/city/screens/CityTexts.h"

namespace velmora {

std::string CityText(std::string_view term, const engine::Localisation::Parameters& parameters) {
  const std::string name = fmt::format("City/{}", term);
  return engine::GameTexts().Translate(name, parameters).value_or(name);
}

std::string NameOf(const CityBlueprintsBuildingSettings& building) {
  return CityText(building.CodeName);
}

std::string NameOf(const CityBlueprintsBuildingSettings& building, std::string_view room) {
  return CityText(fmt::format("{}/{}", building.CodeName, room));
}

}  // namespace velmora
