#include "meta/city/CityBlueprintAdSagaService.h"

#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

void CityBlueprintAdSagaService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, {.debugGroup = kCityBlueprintsDebugGroup,
                   .adPlacement = "BLUEPRINTS_AD_SAGA_",
                   .packs = context->Settings().Get<CityBlueprintShopSettings>()->AdSagaRewards,
                   .userData = context->UserData().Get<CityBlueprintUserData>()});
}

}  // namespace velmora
