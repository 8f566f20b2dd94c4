#pragma once

#include "meta/packs/PackInventoryService.h"

namespace velmora {

struct CityBlueprintChannelId {
  // How many unopened packs there are now.
  static constexpr MessageChannel<int> BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED{
      "BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED"};
};

// All services of the city put their buttons for testers there.
constexpr const char* kCityBlueprintsDebugGroup = "CityBlueprints";

class CityBlueprintPackInventoryService final : public PackInventoryService {
 public:
  CityBlueprintPackInventoryService()
      : PackInventoryService(kCityBlueprintsDebugGroup,
                             CityBlueprintChannelId::BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED) {}
  void Initialize(engine::Ref<IContext> context) override;
};

}  // namespace velmora
