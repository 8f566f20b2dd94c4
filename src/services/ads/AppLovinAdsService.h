#pragma once

#include "framework/app/Context.h"
#include "framework/core/IdService.h"
#include "platform/IAdNetwork.h"
#include "services/ads/AdServiceBase.h"

namespace velmora {

// Keeps one ad of a format loaded: failed loads are tried again after 2, 4, 8 and at most 64
// seconds.
class ApplovinAdUnit final : public engine::Object {
 public:
  ApplovinAdUnit(AdFormat format, std::string adUnitId)
      : m_Format(format), m_AdUnitId(std::move(adUnitId)) {}

  void Load() { AdNetwork()->Load(m_Format, m_AdUnitId); }
  void OnLoaded() { m_RetryAttempt = 0; }
  void OnLoadFailed() { engine::Forget(LoadLater()); }

 private:
  engine::Task<> LoadLater();

  AdFormat m_Format;
  std::string m_AdUnitId;
  int m_RetryAttempt = 0;
};

// Shows the ads of the mediation network. What becomes of one is handled once a frame, the reward
// before the end.
class AppLovinAdsService : public AdServiceBase,
                           public IInitializeWithContext<IContext>,
                           public IUpdateable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnUpdate() override;
  void OnBecamePayer() override;

  engine::Task<> Init(const AdsSettings& settings) override;
  void InitAdUnits(const AdsSettings& settings) override;

  AdStatus GetInterstitialStatus(bool force) const override;
  bool IsRewardedVideoReady(const std::string& placement) const override {
    return GetRewardedStatus() == AdStatus::Ready;
  }
  using AdServiceBase::ShowInterstitial;
  void ShowInterstitial(const std::string& placement, const std::string& category) override {
    ShowInterstitial(placement, category, {}, false);
  }
  void ShowBanner() override { ShowBanner(false); }
  void ShowBanner(bool force);
  void HideBanner() override;

 protected:
  void ShowInterstitial(const std::string& placement, const std::string& category,
                        std::function<void()> onAdClosed, bool force) override;
  void ShowRewarded(const std::string& placement, const std::string& category,
                    RewardedAdActions actions) override;
  virtual void OnInitializationFailed() {}

 private:
  engine::Task<> StartInTime(AdAccount account);
  engine::Task<> Start(AdAccount account);
  void LoadUnits();
  AdStatus GetRewardedStatus() const;
  void OnAdEvent(AdFormat format, AdEvent event, const AdInfo& info);
  void OnBannerEvent(AdEvent event);
  void TellRevenue(const AdInfo& info);
  void OnQeltIdChanged(const std::string&, const std::string& newId) {
    AdNetwork()->SetUserId(newId);
  }

  bool m_Initialized = false;
  float m_StartSafezone = 0;
  std::shared_ptr<ApplovinAdUnit> m_Interstitial;
  std::shared_ptr<ApplovinAdUnit> m_RewardedVideo;
  std::shared_ptr<ApplovinAdUnit> m_Banner;
  bool m_IsBannerRequested = false;
  bool m_IsBannerLoaded = false;
  bool m_IsBannerVisible = false;  // as the game wants it

  std::function<void()> m_InterstitialClosedAction;
  RewardedAdActions m_RewardedActions;
  bool m_InterstitialClosed = false;
  bool m_DispatchRewardedAction = false;
  bool m_DispatchFailAction = false;
  bool m_RewardedVideoClosed = false;
  engine::Ref<IIdService> m_IdService;
};

}  // namespace velmora
