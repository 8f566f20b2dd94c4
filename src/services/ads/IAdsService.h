#pragma once

#include <functional>
#include <string>

#include "engine/object/Ref.h"

namespace velmora {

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
  std::function<void()> cancelled;
};

class IAdsService {
 public:
  virtual ~IAdsService() = default;
  // Nobody waits for it.
  virtual void ShowInterstitial(const std::string& placement, const std::string& category) = 0;
  virtual bool IsRewardedVideoReady(const std::string& placement) const = 0;
  // When no rewarded ad is ready, an interstitial at the other placement counts as one.
  virtual void ShowRewardedWithInterstitialBackfill(const std::string& placement,
                                                    const std::string& category,
                                                    const std::string& backFillInterestPlacement,
                                                    RewardedAdActions actions) = 0;
  // With `refreshImmediately` the listener hears the present height at once.
  virtual void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                          bool refreshImmediately) = 0;
  virtual void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) = 0;
};

// A game without ads: its banner has no height and never changes.
class NoAdsService final : public engine::Object, public IAdsService {
 public:
  void ShowInterstitial(const std::string&, const std::string&) override {}
  bool IsRewardedVideoReady(const std::string&) const override { return false; }
  void ShowRewardedWithInterstitialBackfill(const std::string&, const std::string&,
                                            const std::string&,
                                            RewardedAdActions actions) override {
    if (actions.failed) actions.failed();
  }
  void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                  bool refreshImmediately) override {
    if (refreshImmediately) listener->ProcessBannerHeight(0);
  }
  void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) override {}
};

}  // namespace velmora
