/*
 * Puts the game's own limits on ads in front of the inherited AppLovin service. Requests for
 * interstitials and banners are first held against safe zones, then passed on to the base class.
 * Callbacks for a closed interstitial and an earned reward are wrapped so that they restart the
 * interstitial timer. A failed start of the SDK is recorded as a crash report, and debug commands
 * reach the same timer and banner.
 */
#include "services/ads/SlotsApplovinAdsService.h"

#include "engine/text/Format.h"
#include "platform/ICrashReporter.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Ads";

class AdSDKIntiializationFailed final : public std::runtime_error {
 public:
  AdSDKIntiializationFailed() : std::runtime_error("Applovin Max SDK initialization failed!") {}
};

}  // namespace

void SlotsApplovinAdsService::Initialize(engine::Ref<IContext> context) {
  AppLovinAdsService::Initialize(context);
  // The pointer only promises the safe zone questions, so the cast finds out whether the provider
  // also wants the context. With no provider the cast gives null and the step is skipped. One that
  // is set after this call is not initialized here.
  if (auto* provider = dynamic_cast<IInitializeWithContext<IContext>*>(SafeZoneProvider.get())) {
    provider->Initialize(context);
  }
}

void SlotsApplovinAdsService::ShowInterstitial(const std::string& placement,
                                               const std::string& category,
                                               std::function<void()> onAdClosed, bool force) {
  const auto isHeldBack = [this] {
    return InterstitialSafeZone() ||
           (SafeZoneProvider && SafeZoneProvider->InInterstitialSafeZone());
  };
  // With force, neither safe zone is asked. When held back, the call ends without running
  // onAdClosed.
  if (!force && isHeldBack()) return;
  AppLovinAdsService::ShowInterstitial(placement, category, WithSafeZone(std::move(onAdClosed)),
                                       force);
}

void SlotsApplovinAdsService::ShowRewarded(const std::string& placement,
                                           const std::string& category, RewardedAdActions actions) {
  // Only the reward callback is wrapped; the other actions pass through unchanged.
  actions.rewarded = WithSafeZone(std::move(actions.rewarded));
  AppLovinAdsService::ShowRewarded(placement, category, std::move(actions));
}

std::function<void()> SlotsApplovinAdsService::WithSafeZone(std::function<void()> action) {
  // The timer is reset before the action runs, so an action that asks for another ad finds it
  // already restarted. An empty action is allowed and still resets it. The function keeps a plain
  // this, so the service must outlive it.
  return [this, action = std::move(action)] {
    ResetInterstitialSafeZone();
    if (action) action();
  };
}

void SlotsApplovinAdsService::ShowBanner() {
  if (SafeZoneProvider && SafeZoneProvider->InBannerSafeZone()) return;
  AppLovinAdsService::ShowBanner();
}

void SlotsApplovinAdsService::OnInitializationFailed() {
  if (CrashReporter()->IsEnabled()) CrashReporter()->Record(AdSDKIntiializationFailed());
}

void SlotsApplovinAdsService::RegisterDebugCommands(IDebugService& debugService) {
  const auto add = [&](const std::string& name, std::function<void()> action) {
    debugService.RegisterGenericKey(kDebugGroup, name, std::move(action));
  };
  add("DebugAds", [] { AdNetwork()->ShowDebugger(); });
  debugService.RegisterGenericKey(
      kDebugGroup, "Show SafeZone timer",
      [this, &debugService] {
        debugService.LogMessage(engine::FormatNumber(SecondsSinceInterstitial(), "N2"));
      },
      false);
  for (const int seconds : {0, 30, 60}) {
    add(fmt::format("SafeZone {}", seconds),
        [this, seconds] { SetInterstitialSafeZone(0, static_cast<float>(seconds)); });
  }
  // The argument picks the inherited overload that the using declaration makes visible, not the
  // override above that asks the provider.
  add("Force show banner", [this] { ShowBanner(true); });
  add("Force hide banner", [this] { HideBanner(); });
  for (const int height : {0, 100, 150, 200}) {
    add(fmt::format("BannerSize\n{}", height),
        [this, height] { RefreshCanvas(static_cast<float>(height)); });
  }
}

void SlotsApplovinAdsService::UnregisterDebugCommands(IDebugService& debugService) {
  // Removal goes by group, so each command registered above has to use this group.
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
