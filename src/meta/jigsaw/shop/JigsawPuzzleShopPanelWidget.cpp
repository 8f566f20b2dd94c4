#include "meta/jigsaw/shop/JigsawPuzzleShopPanelWidget.h"

#include "economy/rewards/RewardClaimScreen.h"
#include "framework/services/Locator.h"
#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"

namespace velmora {

namespace {
constexpr engine::Color kTooDear{0.5f, 0.5f, 0.5f, 1};
}

ENGINE_DESCRIBE(JigsawPuzzlePackProduct) {
  fields.Add("ProductId", m_ProductId);
  fields.Add("BuyButton", m_BuyButton);
  fields.Add("PackImage", m_PackImage);
  fields.Add("PackCount", m_PackCount);
  fields.Add("PriceCurrencyWidget", m_PriceCurrencyWidget);
}

void JigsawPuzzlePackProduct::Initialize(engine::Ref<IContext> context) {
  m_JigsawPuzzleService = context->Services().Get<JigsawPuzzleService>();
  m_BuyButton->clicked.Connect(*this, &JigsawPuzzlePackProduct::OnBuyButtonClicked);
}

void JigsawPuzzlePackProduct::ShowPack() {
  m_PriceCurrencyWidget->Set(m_JigsawPuzzleService->GetPrice(m_ProductId));
  m_PackImage->SetSprite(m_ProductId->Pack->Image);
  m_PackCount->SetText(fmt::format("×{}", m_ProductId->PacksCount));
  m_PackCount->GetNode().SetActive(m_ProductId->PacksCount > 1);
  const bool canBuy = m_JigsawPuzzleService->CanBuyPack(m_ProductId);
  m_BuyButton->SetInteractable(canBuy);
  m_PackImage->SetColor(canBuy ? engine::Color() : kTooDear);
}

ENGINE_DESCRIBE(JigsawPuzzleShopPanelWidget) {
  fields.Add("PackProducts", m_PackProducts);
  fields.Add("AdSaga", m_AdSaga);
}

void JigsawPuzzleShopPanelWidget::Initialize(engine::Ref<IContext> context) {
  m_JigsawPuzzleService = context->Services().Get<JigsawPuzzleService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  if (!m_JigsawPuzzleService->IsEnabled()) return;
  m_AdSaga->SetService(context->Services().Get<JigsawPuzzleAdSagaService>());
  for (const auto& product : m_PackProducts) {
    product->PackClickedToBuy.Connect(*this, &JigsawPuzzleShopPanelWidget::OnPackClickedToBuy);
  }
}

void JigsawPuzzleShopPanelWidget::RefreshProducts() {
  if (!m_JigsawPuzzleService->IsEnabled()) return;
  for (const auto& product : m_PackProducts) product->ShowPack();
}

void JigsawPuzzleShopPanelWidget::OnPackClickedToBuy(
    const JigsawPuzzleShopProductSettingsId& product) {
  const auto bought = m_JigsawPuzzleService->BuyPack(product);
  if (!bought) return engine::LogInfo("Insufficient funds to buy pack {}", product.ToText());
  m_CurrencyInventoryService->ShowSilentChanges(m_JigsawPuzzleService->GetPrice(product).Currency);
  GetWidgetProvider()->GetScreenHolder()->Show(RewardClaimScreen::ID, {.Rewards = bought});
  RefreshProducts();
}

}  // namespace velmora
