#include "meta/city/CityBlueprintAdSagaService.h"

#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

void CityBlueprintAdSagaService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, kCityBlueprintsDebugGroup,
        context->Settings().Get<CityBlueprintShopSettings>()->AdSagaRewards,
        context->UserData().Get<CityBlueprintUserData>());
}

}  // namespace velmora
