#pragma once

#include "economy/shop/ProductPurchaseMessages.h"
#include "services/ads/IAdsService.h"
#include "services/analytics/StatisticsService.h"
#include "services/ChannelId.h"

namespace velmora {

// Sends to analytics what is offered, what is bought, and what the player has earned the makers of
// the game. Each function is an event.
class PurchaseAnalyticsEvents final : public engine::Object,
                                      public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void OfferImpressionAnalyticsEvent(OfferImpressionEventData offer);
  void InAppPurchaseAnalyticsEvent(OfferPurchaseEventData purchase);
  void BlendedAdRevenueAnalyticsEvent(const CustomAdRoasData& ad);
  void BlendedPurchaseRevenueAnalyticsEvent(const ProductPurchase& purchase);

  void OnCategoryChanged(ChannelId::PurchaseCategory category) { m_PurchaseCategory = category; }
  double GetCumulativeRevenue() const {
    return m_StatisticData->AdsCumulativeRevenue + m_StatisticData->InAppCumulativeRevenue;
  }

  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<IPurchaser> m_Purchaser;
  engine::Ref<AnalyticsBackendService> m_Backend;
  engine::Ref<StatisticData> m_StatisticData;
  ChannelId::PurchaseCategory m_PurchaseCategory = ChannelId::PurchaseCategory::Empty;
};

}  // namespace velmora
