#include "meta/city/building/CityRoomCardWidget.h"

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {

ENGINE_DESCRIBE(CityRoomCardWidget) {
  fields.Add("Title", m_Title);
  fields.Add("Stars", m_Stars);
  fields.Add("UpgradeButton", m_UpgradeButton);
  fields.Add("UpgradePicture", m_UpgradePicture);
  fields.Add("OpenButton", m_OpenButton);
  fields.Add("ClosedButton", m_ClosedButton);
  fields.Add("UpgradeText", m_UpgradeText);
  fields.Add("Price", m_Price);
  fields.Add("Complete", m_Complete);
  fields.Add("Card", m_Card);
  fields.Add("OpenCard", m_OpenCard);
  fields.Add("CompleteCard", m_CompleteCard);
}

void CityRoomCardWidget::Initialize(engine::Ref<IContext> context) {
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
}

void CityRoomCardWidget::OnInitialized() {
  m_UpgradeButton->clicked.Connect(*this, &CityRoomCardWidget::OnClick);
}

void CityRoomCardWidget::Show(const CityBlueprintsBuildingSettings& building,
                              const std::string& room) {
  m_Title->SetText(NameOf(building, room));
  m_Level = m_BuildingsService->GetRoomLevel(building, room);
  for (int star = 0; star < int(m_Stars.size()); ++star) m_Stars[star]->SetActive(star < m_Level);

  const bool isComplete = m_Level >= m_BuildingsService->GetMaxRoomLevel();
  m_Card->SetSprite(isComplete ? m_CompleteCard : m_OpenCard);
  m_Complete->SetActive(isComplete);
  m_UpgradeButton->GetNode().SetActive(!isComplete);
  if (isComplete) return;
  const BlueprintPieces price = m_BuildingsService->GetRoomPrice(building, room);
  const bool canPay = m_BuildingsService->CanUpgradeRoom(building, room);
  m_UpgradeButton->SetInteractable(canPay);
  m_UpgradePicture->SetSprite(canPay ? m_OpenButton : m_ClosedButton);
  m_UpgradeText->SetText(CityText(canPay ? "Upgrade" : "StillNeeds"));
  if (canPay) {
    m_Price->ShowSome(price);
  } else {
    m_Price->ShowSome(GetMissingPieces(m_BuildingsService->GetPieces(), price), "+");
  }
}

void CityRoomCardWidget::ShowNewStar() {
  if (m_Level > 0) {
    engine::TweenScale(GetStar(m_Level), 1, {0.35f, engine::Ease::OutBack}).From(2.2f);
  }
}

}  // namespace velmora
