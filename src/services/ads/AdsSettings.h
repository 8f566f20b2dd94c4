#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

class AdsSettings final : public SettingObject {
  ENGINE_TYPE(AdsSettings)
 public:
  bool AdsEnabled = false;  // without it the others don't count
  bool InterstitialsEnabled = false;
  bool RewardedVideoEnabled = false;
  bool BannerEnabled = false;
  bool OfferwallEnabled = false;

  std::string PlacementOfferWallDefault = "DefaultOfferWall";

  // One for who plays on in a slot, so long after the last.
  bool TimedInterstitialsEnabled = false;
  engine::TimeSpan TimedInterstitialsDelay;
  // No interstitial so many seconds after the start, after another one and after a rewarded ad.
  float InterstitialStartSafezone = 20;

  std::string AppLovinSdkKey;
  std::string AppLovinInterstitialAdUnitId;
  std::string AppLovinRewardedAdUnitId;
  std::string AppLovinBannerAdUnitId;
  bool AppLovinBannerShowAutomatically = true;
  bool AppLovinSetTestDevice = false;
  std::string AppLovinTestDeviceAdvertisementID;
};

}  // namespace velmora
