#pragma once

#include <optional>

#include "engine/time/DateTime.h"
#include "framework/app/Context.h"
#include "services/ads/AdsSettings.h"
#include "services/ads/IAdsService.h"

namespace velmora {

class OfferFlow;

// Says when who plays on in a slot sees an ad: so long after the first moment since the last one at
// which one was ready. Offers keep away from each ad that comes by itself.
class TimedInterstitialAdService final : public engine::Object,
                                         public IInitializeWithContext<IContext>,
                                         public IStarteable {
 public:
  static constexpr const char* kPlacement = "INT_SLOT_TIMED";

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override { CheckAdStatus(); }

  bool CanShowTimedInterstitial() const;

 private:
  void CheckAdStatus();
  void OnAdImpression(AdType type, const std::string& placement, const std::string& category,
                      AdStatus status);

  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<AdsSettings> m_AdsSettings;
  engine::Ref<OfferFlow> m_OfferFlow;
  std::optional<double> m_AdReadyTime;
};

}  // namespace velmora
