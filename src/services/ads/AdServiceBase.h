#pragma once

#include <map>
#include <vector>

#include "engine/object/Ref.h"
#include "services/ads/AdsSettings.h"
#include "services/ads/IAdOfferwall.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// What holds for every ad network: which kinds of ads are on, who hears of the banner, and how long
// the last interstitial keeps others back.
class AdServiceBase : public engine::Object, public IAdsService {
 public:
  void InitAdUnits(const AdsSettings& settings) override;
  void OnBecamePayer() override;

  void AddOfferwall(const std::string& name, std::shared_ptr<IAdOfferwall> offerwall) {
    m_Offerwalls[name] = std::move(offerwall);
  }
  void InitOferwalls(const AdsSettings& settings, const std::string& defaultPlacement) override;
  // Where an offerwall shows that is not told another place.
  const std::string& OferwallPlacement() const { return m_OferwallPlacement; }

  bool InterstitialSafeZone() const override;
  double SecondsSinceInterstitial() const;
  // From now on, or with other values for testers.
  void ResetInterstitialSafeZone();
  void SetInterstitialSafeZone(double begin, float length);

  void ShowRewardedWithInterstitialBackfill(const std::string& placement,
                                            const std::string& category,
                                            const std::string& backFillInterestPlacement,
                                            RewardedAdActions actions) override;

  void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                  bool refreshImmediately) override;
  void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) override;
  // Tells all listeners.
  void RefreshCanvas(float bannerHeight);

 protected:
  bool InterstitialsEnabled() const { return m_AdsEnabled && m_InterstitialsEnabled; }
  bool RewardedVideoEnabled() const { return m_AdsEnabled && m_RewardedVideoEnabled; }
  bool BannerEnabled() const { return m_AdsEnabled && m_BannerEnabled; }
  bool OfferwallEnabled() const { return m_AdsEnabled && m_OfferwallEnabled; }
  bool IsPayingUser() const { return m_IsPayingUser; }

  using IAdsService::ShowInterstitial;
  // Forced ones stand for a rewarded ad.
  virtual void ShowInterstitial(const std::string& placement, const std::string& category,
                                std::function<void()> onAdClosed, bool force) = 0;
  virtual void ShowRewarded(const std::string& placement, const std::string& category,
                            RewardedAdActions actions) = 0;

 private:
  bool m_AdsEnabled = false;
  bool m_InterstitialsEnabled = false;
  bool m_RewardedVideoEnabled = false;
  bool m_BannerEnabled = false;
  bool m_OfferwallEnabled = false;
  bool m_IsPayingUser = false;

  std::map<std::string, std::shared_ptr<IAdOfferwall>> m_Offerwalls;
  std::string m_OferwallPlacement;

  float m_BannerHeight = 0;
  std::vector<engine::Ref<IBannerSizeListener>> m_BannerListeners;
  double m_SafeZoneTime = 0;  // real time since the start
  float m_SafeZoneLength = 0;
};

}  // namespace velmora
