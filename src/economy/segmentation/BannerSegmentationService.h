#pragma once

#include "economy/segmentation/AdSegmentationSettings.h"
#include "economy/segmentation/SegmentationData.h"
#include "economy/ShopUserData.h"
#include "framework/app/Context.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// Shows the ad banner to players who don't pay, but not while a safe zone lasts: the first begins
// with the player's first run, another one with each rewarded ad. The banner comes only when a new
// scene does, so that nothing moves under the player's fingers.
class BannerSegmentationService final : public engine::Object,
                                        public ITimerClient,
                                        public IInitializeWithContext<IContext>,
                                        public IStarteable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override;
  void OnTimerExpired(std::int64_t) override { m_IsTimerExpired = true; }

  bool IsBannerTimerExpired() const { return m_IsTimerExpired; }

 private:
  void SetBannerTimerSafeZone(engine::TimeSpan delay);
  void UpdateCurrentBannerShowState();
  void OnAdImpression(AdType type, const std::string& placement, const std::string& category,
                      AdStatus status);

  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<ITimerService> m_TimerService;
  engine::Ref<BannerSegmentationSettings> m_Settings;
  engine::Ref<ShopUserData> m_ShopUserData;
  engine::Ref<SegmentationData> m_Data;
  bool m_IsTimerExpired = true;
  bool m_IsStarted = false;
};

}  // namespace velmora
