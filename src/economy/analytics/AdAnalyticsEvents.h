#pragma once

#include <set>

#include "services/ads/IAdsService.h"
#include "services/analytics/StatisticsService.h"

namespace velmora {

// Sends what becomes of ads to analytics. Each function is an event.
class AdAnalyticsEvents final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void AdRequestAnalyticsEvent(AdType type, const std::string& placement,
                               const std::string& category, AdStatus status);
  void AdLoadedAnalyticsEvent(AdType type, const AdLoadData& ad);  // the first of each type
  void AdImpressionAnalyticsEvent(const CustomAdRoasData& ad);
  void BatchAdImpressionAnalyticsEvent(const CustomAdRoasData& ad);  // every tenth

  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<AnalyticsBackendService> m_Backend;
  engine::Ref<StatisticData> m_StatisticData;
  std::set<AdType> m_Loaded;
};

}  // namespace velmora
