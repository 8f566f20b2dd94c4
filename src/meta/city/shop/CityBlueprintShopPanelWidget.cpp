#include "meta/city/shop/CityBlueprintShopPanelWidget.h"

#include "economy/rewards/RewardClaimScreen.h"
#include "framework/services/Locator.h"
#include "meta/city/CityBlueprintAdSagaService.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {

namespace {
constexpr engine::Color kTooDear{0.5f, 0.5f, 0.5f, 1};
}

ENGINE_DESCRIBE(CityBlueprintPackProduct) {
  fields.Add("ProductId", m_ProductId);
  fields.Add("BuyButton", m_BuyButton);
  fields.Add("PackImage", m_PackImage);
  fields.Add("Contents", m_Contents);
  fields.Add("Price", m_Price);
  fields.Add("Warning", m_Warning);
}

void CityBlueprintPackProduct::Initialize(engine::Ref<IContext> context) {
  m_PacksService = context->Services().Get<CityBlueprintPacksService>();
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  m_BuyButton->clicked.Connect(*this, &CityBlueprintPackProduct::OnBuyButtonClicked);
}

void CityBlueprintPackProduct::ShowPack() {
  const Product& product = *m_ProductId.GetSettings();
  m_PackImage->SetSprite(product.Pack->Image);
  m_Contents->ShowSome(m_PacksService->GetContents(product.Pack));
  m_Price->ShowSome(product.Price);
  const bool canBuy = m_PacksService->CanBuyPack(product);
  m_BuyButton->SetInteractable(canBuy);
  m_PackImage->SetColor(canBuy ? engine::Color() : kTooDear);
  const bool delays = canBuy && m_PacksService->DelaysNextBuilding(product);
  m_Warning->GetNode().SetActive(delays);
  if (delays) {
    m_Warning->SetText(
        CityText("NeedsThese", {{"HOUSE", NameOf(*m_BuildingsService->GetNextBuilding())}}));
  }
}

ENGINE_DESCRIBE(CityBlueprintShopPanelWidget) {
  fields.Add("PackProducts", m_PackProducts);
  fields.Add("AdSaga", m_AdSaga);
  fields.Add("Pieces", m_Pieces);
}

void CityBlueprintShopPanelWidget::Initialize(engine::Ref<IContext> context) {
  m_PacksService = context->Services().Get<CityBlueprintPacksService>();
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  if (!m_PacksService->IsEnabled()) return;
  m_AdSaga->SetService(context->Services().Get<CityBlueprintAdSagaService>());
  for (const auto& product : m_PackProducts) {
    product->PackClickedToBuy.Connect(*this, &CityBlueprintShopPanelWidget::OnPackClickedToBuy);
  }
}

void CityBlueprintShopPanelWidget::Refresh() {
  if (!m_PacksService->IsEnabled()) return;
  m_Pieces->ShowAll(m_BuildingsService->GetPieces());
  for (const auto& product : m_PackProducts) product->ShowPack();
}

void CityBlueprintShopPanelWidget::OnPackClickedToBuy(
    const CityBlueprintShopProductSettings& product) {
  const auto bought = m_PacksService->BuyPack(product);
  if (!bought) return;
  GetWidgetProvider()->GetScreenHolder()->Show(RewardClaimScreen::ID, {.Rewards = bought});
  Refresh();
}

}  // namespace velmora
