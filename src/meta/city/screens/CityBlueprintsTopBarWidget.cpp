#include "meta/city/screens/CityBlueprintsTopBarWidget.h"

#include "framework/services/Locator.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsTopBarWidget) {
  fields.Add("Purse", m_Purse);
  fields.Add("Pieces", m_Pieces);
  fields.Add("Income", m_Income);
  fields.Add("CityIncomeWidget", m_CityIncomeWidget);
}

void CityBlueprintsTopBarWidget::Initialize(engine::Ref<IContext> context) {
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
}

void CityBlueprintsTopBarWidget::Refresh() {
  m_Pieces->ShowAll(m_BuildingsService->GetPieces());
  const CurrencyValue income = m_CityService->GetIncomePerDay();
  m_CityIncomeWidget->SetActive(income.Value > 0);
  m_Income->SetText(CityText("PerDay", {{"COINS", income.ToText()}}));
}

}  // namespace velmora
