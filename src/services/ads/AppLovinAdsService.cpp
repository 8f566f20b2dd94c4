#include "services/ads/AppLovinAdsService.h"

#include <cmath>

#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "services/ads/AdBannerUtility.h"

namespace velmora {

using engine::Task;

namespace {

constexpr const char* kPlatform = "AppLovin";
constexpr double kStartSeconds = 5;

void Call(const std::function<void()>& action) {
  if (action) action();
}

}  // namespace

Task<> ApplovinAdUnit::LoadLater() {
  m_RetryAttempt = std::min(m_RetryAttempt + 1, 6);
  co_await engine::DelayReal(std::pow(2, m_RetryAttempt));
  if (!IsDestroyed()) Load();
}

void AppLovinAdsService::Initialize(engine::Ref<IContext> context) {
  m_IdService = context->Services().Get<IIdService>();
  m_IdService->QeltIdChangedEvent.Connect(*this, &AppLovinAdsService::OnQeltIdChanged);
}

void AppLovinAdsService::DeInitialize() {
  m_IdService->QeltIdChangedEvent.Disconnect(*this, &AppLovinAdsService::OnQeltIdChanged);
  AdNetwork()->happened.Disconnect(*this, &AppLovinAdsService::OnAdEvent);
  for (const auto& unit : {m_Interstitial, m_RewardedVideo, m_Banner}) {
    if (unit) unit->Destroy();
  }
  if (m_Banner) HideBanner();
}

Task<> AppLovinAdsService::Init(const AdsSettings& settings) {
  m_StartSafezone = settings.InterstitialStartSafezone;
  AdAccount account{.sdkKey = settings.AppLovinSdkKey, .userId = m_IdService->QeltId()};
  if (settings.AppLovinSetTestDevice) {
    account.testDevices = {account.userId, settings.AppLovinTestDeviceAdvertisementID};
  }
  return StartInTime(std::move(account));
}

// A network that answers later serves from then on.
Task<> AppLovinAdsService::StartInTime(AdAccount account) {
  co_await engine::EndsWithin(Start(std::move(account)), kStartSeconds);
}

Task<> AppLovinAdsService::Start(AdAccount account) {
  const bool hasStarted = co_await AdNetwork()->Start(std::move(account));
  engine::LogInfo("#### InitAppLovin, IsSuccessfullyInitialized: {}", hasStarted);
  if (!hasStarted) OnInitializationFailed();
  m_Initialized = true;
  LoadUnits();
}

void AppLovinAdsService::InitAdUnits(const AdsSettings& settings) {
  AdServiceBase::InitAdUnits(settings);
  AdNetwork()->happened.Connect(*this, &AppLovinAdsService::OnAdEvent);
  const auto make = [](bool isEnabled, AdFormat format, const std::string& adUnitId) {
    return isEnabled ? engine::Make<ApplovinAdUnit>(format, adUnitId) : nullptr;
  };
  m_Interstitial =
      make(InterstitialsEnabled(), AdFormat::Interstitial, settings.AppLovinInterstitialAdUnitId);
  m_RewardedVideo =
      make(RewardedVideoEnabled(), AdFormat::Rewarded, settings.AppLovinRewardedAdUnitId);
  m_Banner =
      make(BannerEnabled() && !IsPayingUser(), AdFormat::Banner, settings.AppLovinBannerAdUnitId);
  m_IsBannerVisible = settings.AppLovinBannerShowAutomatically;
  if (m_Initialized) LoadUnits();
}

void AppLovinAdsService::LoadUnits() {
  if (m_Interstitial) m_Interstitial->Load();
  if (m_RewardedVideo) m_RewardedVideo->Load();
  if (m_IsBannerVisible) ShowBanner(true);
}

AdStatus AppLovinAdsService::GetInterstitialStatus(bool force) const {
  if (!m_Initialized || !m_Interstitial) return AdStatus::NotEnabled;
  if (!force && IsPayingUser()) return AdStatus::NotEnabled;
  if (!force && engine::GameClock().RealNow() < m_StartSafezone) return AdStatus::SafeZone;
  return AdNetwork()->IsReady(AdFormat::Interstitial) ? AdStatus::Ready : AdStatus::Capped;
}

AdStatus AppLovinAdsService::GetRewardedStatus() const {
  if (!m_Initialized || !m_RewardedVideo) return AdStatus::NotEnabled;
  return AdNetwork()->IsReady(AdFormat::Rewarded) ? AdStatus::Ready : AdStatus::Capped;
}

void AppLovinAdsService::ShowInterstitial(const std::string& placement, const std::string& category,
                                          std::function<void()> onAdClosed, bool force) {
  AdStatus status = GetInterstitialStatus(force);
  if (status == AdStatus::Ready) {
    m_InterstitialClosedAction = std::move(onAdClosed);
    AdNetwork()->Show(AdFormat::Interstitial, placement);
    status = AdStatus::Shown;
  }
  AdImpressionEvent.Emit(AdType::Interstitial, placement, category, status);
}

void AppLovinAdsService::ShowRewarded(const std::string& placement, const std::string& category,
                                      RewardedAdActions actions) {
  const AdStatus status = GetRewardedStatus();
  if (status != AdStatus::Ready) {
    AdImpressionEvent.Emit(AdType::RewardedVideo, placement, category, status);
    return Call(actions.failed);
  }
  m_RewardedActions = std::move(actions);
  m_DispatchRewardedAction = m_DispatchFailAction = m_RewardedVideoClosed = false;
  AdNetwork()->Show(AdFormat::Rewarded, placement);
  AdImpressionEvent.Emit(AdType::RewardedVideo, placement, category, AdStatus::Shown);
}

void AppLovinAdsService::OnAdEvent(AdFormat format, AdEvent event, const AdInfo& info) {
  if (event == AdEvent::RevenuePaid) return TellRevenue(info);
  if (format == AdFormat::Banner) return OnBannerEvent(event);
  const bool isRewarded = format == AdFormat::Rewarded;
  const auto& unit = isRewarded ? m_RewardedVideo : m_Interstitial;
  if (!unit) return;
  switch (event) {
    case AdEvent::Loaded:
      unit->OnLoaded();
      AdLoadedEvent.Emit(isRewarded ? AdType::RewardedVideo : AdType::Interstitial,
                         {.AdPlatform = kPlatform,
                          .AdSource = info.networkName,
                          .AdUnitName = info.adUnitId,
                          .AdFormat = info.adFormat,
                          .Revenue = info.revenue,
                          .RevenuePrecision = info.revenuePrecision,
                          .Placement = info.placement,
                          .CountryCode = AdNetwork()->CountryCode()});
      break;
    case AdEvent::LoadFailed:
      unit->OnLoadFailed();
      break;
    case AdEvent::RewardReceived:
      m_DispatchRewardedAction = true;
      break;
    case AdEvent::DisplayFailed:
      unit->Load();
      if (!isRewarded) break;
      m_RewardedActions.rewarded = nullptr;
      m_DispatchFailAction = true;
      break;
    case AdEvent::Hidden:
      unit->Load();
      (isRewarded ? m_RewardedVideoClosed : m_InterstitialClosed) = true;
      break;
    default:
      break;
  }
}

void AppLovinAdsService::OnUpdate() {
  if (std::exchange(m_InterstitialClosed, false)) {
    Call(std::exchange(m_InterstitialClosedAction, nullptr));
  }
  if (std::exchange(m_DispatchRewardedAction, false)) {
    Call(std::exchange(m_RewardedActions.rewarded, nullptr));
  }
  if (std::exchange(m_DispatchFailAction, false)) {
    Call(std::exchange(m_RewardedActions.failed, nullptr));
  }
  if (std::exchange(m_RewardedVideoClosed, false)) {
    m_RewardedActions.rewarded = nullptr;
    Call(std::exchange(m_RewardedActions.closed, nullptr));
  }
}

void AppLovinAdsService::TellRevenue(const AdInfo& info) {
  if (info.revenue < 0) return;
  CustomAdImpressionInfoEvent.Emit({.AdPlatform = kPlatform,
                                    .AdSource = info.networkName,
                                    .AdUnitName = info.adUnitId,
                                    .AdFormat = info.adFormat,
                                    .Currency = "USD",
                                    .RevenueValue = info.revenue,
                                    .Placement = info.placement,
                                    .CountryCode = AdNetwork()->CountryCode()});
}

void AppLovinAdsService::ShowBanner(bool force) {
  if (!m_Banner || (!force && IsPayingUser())) return;
  m_IsBannerVisible = true;
  // Not before: one that never shows would be loaded for nothing.
  if (m_Initialized && !std::exchange(m_IsBannerRequested, true)) m_Banner->Load();
  if (!m_IsBannerLoaded) return;
  AdNetwork()->Show(AdFormat::Banner, "");
  RefreshCanvas(AdBannerUtility::GetVeylScreenHeight(AdNetwork()->BannerHeight()));
}

void AppLovinAdsService::HideBanner() {
  m_IsBannerVisible = false;
  if (m_IsBannerLoaded) AdNetwork()->Hide();
  RefreshCanvas(0);
}

void AppLovinAdsService::OnBannerEvent(AdEvent event) {
  if (!m_Banner) return;
  if (event == AdEvent::LoadFailed) return m_Banner->OnLoadFailed();
  if (event != AdEvent::Loaded) return;
  m_Banner->OnLoaded();
  m_IsBannerLoaded = true;
  if (m_IsBannerVisible) ShowBanner(true);
}

void AppLovinAdsService::OnBecamePayer() {
  AdServiceBase::OnBecamePayer();
  if (m_Banner) HideBanner();
}

}  // namespace velmora
