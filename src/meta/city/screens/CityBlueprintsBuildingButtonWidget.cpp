#include "meta/city/screens/CityBlueprintsBuildingButtonWidget.h"

#include "framework/services/Locator.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsBuildingButtonWidget) {
  fields.Add("Building", m_Building);
  fields.Add("House", m_House);
  fields.Add("BuyButton", m_BuyButton);
  fields.Add("Title", m_Title);
  fields.Add("Missing", m_Missing);
  fields.Add("Ready", m_Ready);
  fields.Add("Later", m_Later);
  fields.Add("HouseButton", m_HouseButton);
  fields.Add("Upgrade", m_Upgrade);
}

void CityBlueprintsBuildingButtonWidget::Initialize(engine::Ref<IContext> context) {
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
}

void CityBlueprintsBuildingButtonWidget::OnInitialized() {
  m_BuyButton->clicked.Connect(*this, &CityBlueprintsBuildingButtonWidget::OnBuyClicked);
  m_HouseButton->clicked.Connect(*this, &CityBlueprintsBuildingButtonWidget::OnHouseClicked);
}

void CityBlueprintsBuildingButtonWidget::Refresh() {
  const Building& building = GetBuilding();
  const bool stands = m_BuildingsService->IsBuilt(building);
  const bool isNext = m_BuildingsService->GetNextBuilding() == &building;
  const bool canBuild = m_BuildingsService->CanBuild(building);
  m_BuyButton->GetNode().SetActive(!stands);
  m_HouseButton->GetNode().SetActive(stands);
  m_Upgrade->SetActive(stands && m_BuildingsService->CanBuyIn(building));
  if (stands) return;

  m_House->SetLater(!isNext);
  m_Later->SetActive(!isNext);
  m_Ready->SetActive(canBuild);
  m_Missing->GetNode().SetActive(isNext && !canBuild);
  m_Missing->ShowSome(
      GetMissingPieces(m_BuildingsService->GetPieces(), m_BuildingsService->GetPrice(building)),
      "+");
  m_Title->SetText(isNext && !canBuild ? CityText("Needs", {{"HOUSE", NameOf(building)}})
                                       : NameOf(building));
}

}  // namespace velmora
