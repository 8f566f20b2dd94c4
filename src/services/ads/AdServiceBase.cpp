#include "services/ads/AdServiceBase.h"

#include <algorithm>

#include "engine/time/Clock.h"

namespace velmora {

void AdServiceBase::InitAdUnits(const AdsSettings& settings) {
  m_AdsEnabled = settings.AdsEnabled;
  m_InterstitialsEnabled = settings.InterstitialsEnabled;
  m_RewardedVideoEnabled = settings.RewardedVideoEnabled;
  m_BannerEnabled = settings.BannerEnabled;
  m_OfferwallEnabled = settings.OfferwallEnabled;
  m_SafeZoneLength = settings.InterstitialStartSafezone;
}

void AdServiceBase::InitOferwalls(const AdsSettings& settings,
                                  const std::string& defaultPlacement) {
  m_OferwallPlacement = defaultPlacement;
  if (!OfferwallEnabled()) return;
  for (const auto& [name, offerwall] : m_Offerwalls) offerwall->Init(*this, settings);
}

void AdServiceBase::OnBecamePayer() {
  m_IsPayingUser = true;
  for (const auto& [name, offerwall] : m_Offerwalls) {
    auto* const listener = dynamic_cast<IBecomePayingUserListener*>(offerwall.get());
    if (listener) listener->OnBecamePayer();
  }
}

double AdServiceBase::SecondsSinceInterstitial() const {
  return engine::GameClock().RealNow() - m_SafeZoneTime;
}

bool AdServiceBase::InterstitialSafeZone() const {
  return SecondsSinceInterstitial() <= m_SafeZoneLength;
}

void AdServiceBase::ResetInterstitialSafeZone() { m_SafeZoneTime = engine::GameClock().RealNow(); }

void AdServiceBase::SetInterstitialSafeZone(double begin, float length) {
  m_SafeZoneTime = begin;
  m_SafeZoneLength = length;
}

void AdServiceBase::ShowRewardedWithInterstitialBackfill(
    const std::string& placement, const std::string& category,
    const std::string& backFillInterestPlacement, RewardedAdActions actions) {
  if (IsRewardedVideoReady(placement)) {
    ShowRewarded(placement, category, std::move(actions));
  } else {
    ShowInterstitial(backFillInterestPlacement, category, std::move(actions.rewarded), true);
  }
}

void AdServiceBase::RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                               bool refreshImmediately) {
  m_BannerListeners.push_back(listener);
  if (refreshImmediately) listener->ProcessBannerHeight(m_BannerHeight);
}

void AdServiceBase::UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) {
  const auto found = std::ranges::find(m_BannerListeners, listener);
  if (found != m_BannerListeners.end()) m_BannerListeners.erase(found);
}

void AdServiceBase::RefreshCanvas(float bannerHeight) {
  m_BannerHeight = bannerHeight;
  std::erase_if(m_BannerListeners, [](const auto& listener) { return !listener; });
  for (const auto& listener : std::vector(m_BannerListeners)) {
    if (listener) listener->ProcessBannerHeight(bannerHeight);
  }
}

}  // namespace velmora
