#include "meta/city/screens/CityBlueprintsBuildingInfoPanelWidget.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/motion/ValueTween.h"
#include "framework/services/Locator.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {
namespace {

constexpr float kCloseSeconds = 0.12f;
constexpr float kClosedScale = 0.85f;

}  // namespace

ENGINE_DESCRIBE(CityBlueprintsBuildingInfoPanelWidget) {
  fields.Add("BuildingPurchaseConfirmButton", m_BuildingPurchaseConfirmButton);
  fields.Add("Title", m_Title);
  fields.Add("Picture", m_Picture);
  fields.Add("Price", m_Price);
  fields.Add("Income", m_Income);
  fields.Add("Hint", m_Hint);
  fields.Add("CloseArea", m_CloseArea);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("OpenAnimation", m_OpenAnimation);
}

void CityBlueprintsBuildingInfoPanelWidget::Initialize(engine::Ref<IContext> context) {
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
}

void CityBlueprintsBuildingInfoPanelWidget::OnInitialized() {
  m_BuildingPurchaseConfirmButton->clicked.Connect(*this,
                                                   &CityBlueprintsBuildingInfoPanelWidget::Confirm);
  for (const auto& button : {m_CloseArea, m_CloseButton}) {
    button->clicked.Connect(*this, &CityBlueprintsBuildingInfoPanelWidget::Close);
  }
}

void CityBlueprintsBuildingInfoPanelWidget::Open(const Building& building) {
  m_Building = &building;
  m_Title->SetText(NameOf(building));
  m_Picture->SetSprite(fmt::format("blueprints/{}-plan", building.CodeName));
  m_Price->ShowPrice(m_BuildingsService->GetPrice(building), m_BuildingsService->GetPieces());
  m_Income->SetText(
      CityText("Earns", {{"COINS", m_CityService->GetFullIncomePerDay(building).ToText()}}));

  const bool canBuild = m_BuildingsService->CanBuild(building);
  m_BuildingPurchaseConfirmButton->GetNode().SetActive(canBuild);
  m_Hint->GetNode().SetActive(!canBuild);
  const Building* const next = m_BuildingsService->GetNextBuilding();
  m_Hint->SetText(next && next != &building ? CityText("First", {{"HOUSE", NameOf(*next)}})
                                            : CityText("Missing"));
  m_Closing.Stop();
  SetAlpha(1);
  GetNode().SetActive(true);
  m_CloseArea->GetNode().SetActive(true);
  m_OpenAnimation.Play();
}

void CityBlueprintsBuildingInfoPanelWidget::Close() {
  if (!GetNode().IsActive() || m_Closing.IsAlive()) return;
  m_Closing = engine::TweenValue(GetNode(), 1, 0, {kCloseSeconds}, [this](float left) {
    SetAlpha(left);
    GetNode().SetScale(engine::Lerp(kClosedScale, 1.0f, left));
  });
  m_Closing.OnEnd([this] {
    GetNode().SetActive(false);
    m_CloseArea->GetNode().SetActive(false);
  });
}

void CityBlueprintsBuildingInfoPanelWidget::SetAlpha(float alpha) {
  for (engine::Node* node : {&GetNode(), &m_CloseArea->GetNode()}) {
    node->Find<engine::AlphaGroup>()->SetAlpha(alpha);
  }
}

void CityBlueprintsBuildingInfoPanelWidget::Confirm() {
  const BlueprintPieces before = m_BuildingsService->GetPieces();
  if (!m_BuildingsService->Build(*m_Building)) return;
  Close();
  Bought.Emit(*m_Building, before);
}

}  // namespace velmora
