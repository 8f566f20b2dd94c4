#pragma once

#include "economy/rewards/RewardService.h"
#include "hub/promo/SlotCrossPromoService.h"

namespace velmora {

// Tells analytics how our other games are received. Each function is an event.
class CrossPromoAnalyticsEvents final : public engine::Object,
                                        public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void CrossPromoImpressionAnalyticsEvent(const SlotCrossPromoItem& item);
  void CrossPromoResultAnalyticsEvent(const SlotCrossPromoItem& item, const char* action);
  void CrossPromoRewardAnalyticsEvent(const SlotCrossPromoItem& item);
  void OnPromoClicked(const SlotCrossPromoItem& item);
  void OnPromoClosed(const SlotCrossPromoItem& item);

  AnalyticsParameters GetParameters(const SlotCrossPromoItem& item) const;

  engine::Ref<AnalyticsBackendService> m_Backend;
  engine::Ref<RewardService> m_RewardService;
  engine::Ref<SlotCrossPromoService> m_CrossPromoService;
};

}  // namespace velmora
