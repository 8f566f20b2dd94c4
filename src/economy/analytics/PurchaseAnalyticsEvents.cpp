#include "economy/analytics/PurchaseAnalyticsEvents.h"

#include "engine/data/EnumNames.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr const char* kBlendedRevenue = "iap_ad_BlendedRevenue";

AnalyticsProduct Describe(const ProductPurchase& purchase) {
  return {purchase.Product.id, DecimalPrice{purchase.Product.priceMicros},
          purchase.Product.currencyCode, purchase.TransactionId, purchase.Receipt};
}

}  // namespace

void PurchaseAnalyticsEvents::Initialize(engine::Ref<IContext> context) {
  using Self = PurchaseAnalyticsEvents;
  using Channels = ChannelId::Analytics;
  m_AdsService = context->Services().Get<IAdsService>();
  m_Purchaser = context->Services().Get<IPurchaser>();
  m_Backend = context->Services().Get<AnalyticsBackendService>();
  m_StatisticData = context->UserData().Get<StatisticData>();
  Messages().Subscribe(Channels::PRODUCT_IMPRESSION_ANALYTICS, *this,
                       &Self::OfferImpressionAnalyticsEvent);
  Messages().Subscribe(Channels::PRODUCT_PURCHASE_ANALYTICS, *this,
                       &Self::InAppPurchaseAnalyticsEvent);
  Messages().Subscribe(Channels::PURCHASE_CATEGORY_CHANGED, *this, &Self::OnCategoryChanged);
  m_AdsService->CustomAdImpressionInfoEvent.Connect(*this, &Self::BlendedAdRevenueAnalyticsEvent);
  m_Purchaser->OnPurchaseFinished.Connect(*this, &Self::BlendedPurchaseRevenueAnalyticsEvent);
}

void PurchaseAnalyticsEvents::DeInitialize() {
  using Self = PurchaseAnalyticsEvents;
  using Channels = ChannelId::Analytics;
  Messages().Unsubscribe(Channels::PRODUCT_IMPRESSION_ANALYTICS, *this,
                         &Self::OfferImpressionAnalyticsEvent);
  Messages().Unsubscribe(Channels::PRODUCT_PURCHASE_ANALYTICS, *this,
                         &Self::InAppPurchaseAnalyticsEvent);
  Messages().Unsubscribe(Channels::PURCHASE_CATEGORY_CHANGED, *this, &Self::OnCategoryChanged);
  m_AdsService->CustomAdImpressionInfoEvent.Disconnect(*this,
                                                       &Self::BlendedAdRevenueAnalyticsEvent);
  m_Purchaser->OnPurchaseFinished.Disconnect(*this, &Self::BlendedPurchaseRevenueAnalyticsEvent);
}

void PurchaseAnalyticsEvents::OfferImpressionAnalyticsEvent(OfferImpressionEventData offer) {
  AnalyticsParameters parameters{{"impression_guid", offer.ImpressionId.ToText()},
                                 {"offer_id", offer.OfferId},
                                 {"placement", offer.Placement}};
  for (int number = 0; const ShopProductID& product : offer.Products) {
    parameters.emplace_back(fmt::format("product_id_{}", ++number), product->ProductId);
  }
  m_Backend->SendEvent("offer_impression", parameters);
}

void PurchaseAnalyticsEvents::InAppPurchaseAnalyticsEvent(OfferPurchaseEventData purchase) {
  const AnalyticsProduct product = Describe(purchase.PurchasedProduct);
  const bool hasCategory = m_PurchaseCategory != ChannelId::PurchaseCategory::Empty;
  m_Backend->SendInApp(product,
                       {{"name", product.ProductId},
                        {"localized_price_gross", product.LocalizedPrice.ToText()},
                        {"localized_price", product.LocalizedPrice.AfterFees().ToText()},
                        {"localized_currency", product.IsoCurrencyCode},
                        {"category", hasCategory ? engine::EnumName(m_PurchaseCategory) : ""},
                        {"placement", purchase.Placement},
                        {"offer_id", purchase.OfferId},
                        {"impression_guid", purchase.ImpressionId}});
}

void PurchaseAnalyticsEvents::BlendedAdRevenueAnalyticsEvent(const CustomAdRoasData& ad) {
  const double before = GetCumulativeRevenue();
  m_StatisticData->AdsCumulativeRevenue += ad.RevenueValue;
  m_StatisticData->MarkAsDirty();
  m_Backend->SendEvent(kBlendedRevenue, {{"AdPlatform", ad.AdPlatform},
                                         {"AdSource", ad.AdSource},
                                         {"AdUnitName", ad.AdUnitName},
                                         {"AdFormat", ad.AdFormat},
                                         {"IapProductId", ""},
                                         {"Value", ad.RevenueValue},
                                         {"Currency", ad.Currency},
                                         {"CumulativeRevenue", before}});
}

void PurchaseAnalyticsEvents::BlendedPurchaseRevenueAnalyticsEvent(
    const ProductPurchase& purchase) {
  if (purchase.Status != PurchaseStatus::Successful) return;
  const double before = GetCumulativeRevenue();
  const double price = static_cast<double>(purchase.Product.priceMicros) / 1e6;
  m_StatisticData->InAppCumulativeRevenue += price;
  m_StatisticData->MarkAsDirty();
  m_Backend->SendEvent(kBlendedRevenue, {{"AdPlatform", ""},
                                         {"AdSource", ""},
                                         {"AdUnitName", ""},
                                         {"AdFormat", ""},
                                         {"IapProductId", purchase.Product.id},
                                         {"Value", price},
                                         {"Currency", purchase.Product.currencyCode},
                                         {"CumulativeRevenue", before}});
}

}  // namespace velmora
