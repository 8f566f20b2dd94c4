#pragma once

namespace velmora {

class AdsSettings;
class IAdsService;

// Gives credits for tasks that advertisers set. The game has none of its own: a build that brings
// one adds it to the ad service before start-up. If it is an IBecomePayingUserListener too, it
// hears of that from the ad service.
class IAdOfferwall {
 public:
  virtual ~IAdOfferwall() = default;
  virtual void Init(IAdsService& adsService, const AdsSettings& settings) = 0;
};

}  // namespace velmora
