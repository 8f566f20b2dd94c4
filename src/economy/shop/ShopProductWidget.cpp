#include "economy/shop/ShopProductWidget.h"

#include "framework/core/ReadableTime.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {

ENGINE_DESCRIBE(ShopProductWidget) {
  fields.Add("Image", m_Image);
  fields.Add("Title", m_Title);
  fields.Add("Amount", m_Amount);
  fields.Add("Price", m_Price);
  fields.Add("Button", m_Button);
  fields.Add("Countdown", m_Countdown);
  fields.Add("Waiting", m_Waiting);
}

void ShopProductWidget::Initialize(engine::Ref<IContext> context) {
  m_RewardService = context->Services().Get<RewardService>();
  m_Purchaser = context->Services().Get<IPurchaser>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_Button->clicked.Connect(*this, &ShopProductWidget::Buy);
}

void ShopProductWidget::SetProduct(const ShopProductID& product,
                                   const OfferImpressionEventData& impression,
                                   engine::DateTime end) {
  m_End = end;
  if (m_Countdown) m_Countdown->GetNode().SetActive(end != engine::DateTime());
  m_Purchase = {product, impression.ImpressionId, impression.OfferId, impression.Placement};
  const auto products = BaseSettingsManager::Get<ShopProductSettingsCollection>();
  const ShopProductSettings* settings = products->Find(product);
  GetNode().SetActive(settings != nullptr);
  if (!settings) return;
  if (m_Image) m_Image->SetSprite(settings->Image);
  if (m_Title) m_Title->SetText(settings->Title.GetTranslation());
  const auto rewards = m_RewardService->ProcessRewards(settings->Rewards);
  m_Amount->SetText(rewards->Rewards().front()->Text());
  m_Price->SetText(m_Purchaser->GetPriceText(*settings));
}

void ShopProductWidget::OnUpdate(float, bool) {
  const ShopProductSettings* product = m_Purchase.Product.GetSettings();
  if (m_Waiting) m_Waiting->SetActive(product && m_Purchaser->IsBuying(*product));
  m_Button->SetInteractable(!m_Purchaser->IsBuying());
  if (m_End == engine::DateTime()) return;
  const engine::TimeSpan left = m_End - m_TimeService->UtcNow();
  if (m_Countdown) m_Countdown->SetText(ToCountdownText(left, 2));
  if (left <= engine::TimeSpan()) GetNode().SetActive(false);
}

void ShopProductWidget::Buy() { Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE, m_Purchase); }

}  // namespace velmora
