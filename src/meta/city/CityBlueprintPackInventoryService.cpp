#include "meta/city/CityBlueprintPackInventoryService.h"

#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

void CityBlueprintPackInventoryService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, context->UserData().Get<CityBlueprintUserData>(),
        context->Settings().Get<CityBlueprintPackSettingsCollection>()->AllPacks());
}

}  // namespace velmora
