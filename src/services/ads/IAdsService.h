#pragma once

#include <functional>
#include <string>

#include "engine/object/Ref.h"
#include "engine/object/Signal.h"
#include "engine/task/Task.h"
#include "framework/core/IBecomePayingUserListener.h"

namespace velmora {

class AdsSettings;

// The names of these go to analytics as they stand.
enum class AdType { RewardedVideo = 0, Interstitial = 1, Banner = 2, Offerwall = 3 };
enum class AdStatus {
  NoFill = 0,
  Capped = 1,  // none is ready
  Shown = 2,
  Ready = 3,
  NotEnabled = 4,
  SafeZone = 5,  // too soon
  NotInitialized = 6,
};

// Where full-screen ads show by themselves.
struct AdPlacement {
  struct Interstitial {
    static constexpr const char* SHOP_LEFT = "INT_SHOP_LEFT";
    static constexpr const char* MINIGAME_LEFT = "INT_MINIGAME_LEFT";
  };
};

// An ad that has come.
struct AdLoadData {
  std::string AdPlatform;
  std::string AdSource;  // the network that has filled it
  std::string AdUnitName;
  std::string AdFormat;
  double Revenue = 0;  // expected
  std::string RevenuePrecision;
  std::string Placement;
  std::string CountryCode;
};

// What an ad has earned.
struct CustomAdRoasData {
  std::string AdPlatform;
  std::string AdSource;
  std::string AdUnitName;
  std::string AdFormat;
  std::string Currency;
  double RevenueValue = 0;
  std::string Placement;
  std::string CountryCode;
};

// Hears how much of the display's lower edge the ad banner takes.
class IBannerSizeListener {
 public:
  virtual ~IBannerSizeListener() = default;
  virtual void ProcessBannerHeight(float heightPixels) = 0;
};

// What follows an ad that the player watches for a reward. Any may be missing.
struct RewardedAdActions {
  std::function<void()> rewarded;
  std::function<void()> failed;
  std::function<void()> closed;  // each time, after a reward too
};

// Shows ads. Who pays sees none but those he asks for.
class IAdsService : public IBecomePayingUserListener {
 public:
  // Each request to show one, and what became of it.
  engine::Signal<AdType, const std::string& /*placement*/, const std::string& /*category*/,
                 AdStatus>
      AdImpressionEvent;
  engine::Signal<const CustomAdRoasData&> CustomAdImpressionInfoEvent;
  engine::Signal<AdType, const AdLoadData&> AdLoadedEvent;

  // Ends when the ad network has answered, or was silent too long.
  virtual engine::Task<> Init(const AdsSettings& settings) = 0;
  virtual void InitAdUnits(const AdsSettings& settings) = 0;
  virtual void InitOferwalls(const AdsSettings& settings, const std::string& defaultPlacement) = 0;

  // Why none could be shown now, or Ready. A forced one takes no heed of payers and safe zones.
  virtual AdStatus GetInterstitialStatus(bool force) const = 0;
  // Nobody waits for it.
  virtual void ShowInterstitial(const std::string& placement, const std::string& category) = 0;
  // Whether the last interstitial, or the start, is too near.
  virtual bool InterstitialSafeZone() const = 0;

  // Buttons for ads show only while this holds.
  virtual bool IsRewardedVideoReady(const std::string& placement) const = 0;
  // When no rewarded ad is ready, an interstitial at the other placement counts as one. Without
  // that either, no action follows.
  virtual void ShowRewardedWithInterstitialBackfill(const std::string& placement,
                                                    const std::string& category,
                                                    const std::string& backFillInterestPlacement,
                                                    RewardedAdActions actions) = 0;

  virtual void ShowBanner() = 0;
  virtual void HideBanner() = 0;
  // With `refreshImmediately` the listener hears the present height at once.
  virtual void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                          bool refreshImmediately) = 0;
  virtual void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) = 0;
};

}  // namespace velmora
