#include "hub/promo/CrossPromoAnalyticsEvents.h"

#include "framework/services/Locator.h"

namespace velmora {

void CrossPromoAnalyticsEvents::Initialize(engine::Ref<IContext> context) {
  using Self = CrossPromoAnalyticsEvents;
  m_Backend = context->Services().Get<AnalyticsBackendService>();
  m_RewardService = context->Services().Get<RewardService>();
  m_CrossPromoService = context->Services().Get<SlotCrossPromoService>();
  m_CrossPromoService->impressed.Connect(*this, &Self::CrossPromoImpressionAnalyticsEvent);
  m_CrossPromoService->clicked.Connect(*this, &Self::OnPromoClicked);
  m_CrossPromoService->closed.Connect(*this, &Self::OnPromoClosed);
  m_CrossPromoService->installed.Connect(*this, &Self::CrossPromoRewardAnalyticsEvent);
}

void CrossPromoAnalyticsEvents::DeInitialize() {
  using Self = CrossPromoAnalyticsEvents;
  m_CrossPromoService->impressed.Disconnect(*this, &Self::CrossPromoImpressionAnalyticsEvent);
  m_CrossPromoService->clicked.Disconnect(*this, &Self::OnPromoClicked);
  m_CrossPromoService->closed.Disconnect(*this, &Self::OnPromoClosed);
  m_CrossPromoService->installed.Disconnect(*this, &Self::CrossPromoRewardAnalyticsEvent);
}

AnalyticsParameters CrossPromoAnalyticsEvents::GetParameters(const SlotCrossPromoItem& item) const {
  const auto& [settings, data] = std::tie(item.ItemSettings, item.PersistentData);
  const auto rewards = m_RewardService->ProcessRewards(settings.Rewards);
  const std::int64_t amount = rewards->Rewards().empty() ? 0 : rewards->Rewards().front()->Count();
  return {{"impression_guid", data.ImpressionGuid},
          {"promo_id", data.Id},
          {"placement", data.Placement},
          {"package_name", settings.PackageName},
          {"reward_amount", amount},
          {"graphic", std::filesystem::path(settings.ImageUrl).stem().string()},
          {"order", std::to_string(item.Order)},
          {"max_impressions", std::to_string(settings.MaxImpressions)}};
}

void CrossPromoAnalyticsEvents::CrossPromoImpressionAnalyticsEvent(const SlotCrossPromoItem& item) {
  m_Backend->SendEvent("cross_promo_impression", GetParameters(item));
}

void CrossPromoAnalyticsEvents::OnPromoClicked(const SlotCrossPromoItem& item) {
  CrossPromoResultAnalyticsEvent(item, "clicked");
}
void CrossPromoAnalyticsEvents::OnPromoClosed(const SlotCrossPromoItem& item) {
  CrossPromoResultAnalyticsEvent(item, "closed");
}
void CrossPromoAnalyticsEvents::CrossPromoResultAnalyticsEvent(const SlotCrossPromoItem& item,
                                                               const char* action) {
  AnalyticsParameters parameters = GetParameters(item);
  parameters.emplace_back("action", action);
  m_Backend->SendEvent("cross_promo_result", parameters);
}

void CrossPromoAnalyticsEvents::CrossPromoRewardAnalyticsEvent(const SlotCrossPromoItem& item) {
  m_Backend->SendEvent("cross_promo_reward", GetParameters(item));
}

}  // namespace velmora
