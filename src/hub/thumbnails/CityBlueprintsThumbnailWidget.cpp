#include "hub/thumbnails/CityBlueprintsThumbnailWidget.h"

#include "framework/services/Locator.h"
#include "meta/city/CityBlueprintPacksService.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsThumbnailWidget) {
  PackGameIconWidget::DescribeTo(fields);
  fields.Add("Thumbnail", m_Thumbnail);
  fields.Add("FullTill", m_FullTill);
}

void CityBlueprintsThumbnailWidget::Initialize(engine::Ref<IContext> context) {
  m_UserData = context->UserData().Get<CityBlueprintUserData>();
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
  Setup(context->Services().Get<CityBlueprintPacksService>());
}

void CityBlueprintsThumbnailWidget::OnUpdate(float time, bool isTopScreen) {
  PackGameIconWidget::OnUpdate(time, isTopScreen);
  m_Thumbnail->SetActive(m_UserData->HasPackDropped());
  m_FullTill->SetActive(m_CityService->IsTillFull());
}

}  // namespace velmora
