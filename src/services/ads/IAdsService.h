#pragma once

#include "engine/object/Ref.h"

namespace velmora {

// Hears how much of the display's lower edge the ad banner takes.
class IBannerSizeListener {
 public:
  virtual ~IBannerSizeListener() = default;
  virtual void ProcessBannerHeight(float heightPixels) = 0;
};

class IAdsService {
 public:
  virtual ~IAdsService() = default;
  // With `refreshImmediately` the listener hears the present height at once.
  virtual void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                          bool refreshImmediately) = 0;
  virtual void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) = 0;
};

// A game without ads: its banner has no height and never changes.
class NoAdsService final : public engine::Object, public IAdsService {
 public:
  void RegisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener,
                                  bool refreshImmediately) override {
    if (refreshImmediately) listener->ProcessBannerHeight(0);
  }
  void UnregisterBannerSizeListener(engine::Ref<IBannerSizeListener> listener) override {}
};

}  // namespace velmora
