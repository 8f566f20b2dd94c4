#include "meta/city/CityBlueprintsMetaTimerService.h"

#include "framework/services/Locator.h"

namespace velmora {

void CityBlueprintsMetaTimerService::Initialize(engine::Ref<IContext> context) {
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
  m_MetaTimerService = context->Services().Get<MetaTimerService>();
}

}  // namespace velmora
