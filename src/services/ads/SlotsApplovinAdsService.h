#pragma once

#include "framework/core/IDebugService.h"
#include "services/ads/AppLovinAdsService.h"

namespace velmora {

// Says for which players ads are held back.
class IAdsSafeZoneProvider {
 public:
  virtual ~IAdsSafeZoneProvider() = default;
  virtual bool InBannerSafeZone() = 0;
  virtual bool InInterstitialSafeZone() = 0;
};

// The game's ads: no full-screen one soon after another, nor after an ad that was watched for a
// reward.
class SlotsApplovinAdsService final : public AppLovinAdsService, public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;

  // May be none.
  std::shared_ptr<IAdsSafeZoneProvider> SafeZoneProvider;

  using AppLovinAdsService::ShowBanner;
  using AppLovinAdsService::ShowInterstitial;
  void ShowBanner() override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void ShowInterstitial(const std::string& placement, const std::string& category,
                        std::function<void()> onAdClosed, bool force) override;
  void ShowRewarded(const std::string& placement, const std::string& category,
                    RewardedAdActions actions) override;
  void OnInitializationFailed() override;
  // The action, and then a new safe zone.
  std::function<void()> WithSafeZone(std::function<void()> action);
};

}  // namespace velmora
