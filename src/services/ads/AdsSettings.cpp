#include "services/ads/AdsSettings.h"

namespace velmora {

ENGINE_DESCRIBE(AdsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("AdsEnabled", AdsEnabled);
  fields.Add("InterstitialsEnabled", InterstitialsEnabled);
  fields.Add("RewardedVideoEnabled", RewardedVideoEnabled);
  fields.Add("BannerEnabled", BannerEnabled);
  fields.Add("OfferwallEnabled", OfferwallEnabled);
  fields.Add("PlacementOfferWallDefault", PlacementOfferWallDefault);
  fields.Add("TimedInterstitialsEnabled", TimedInterstitialsEnabled);
  fields.Add("TimedInterstitialsDelay", TimedInterstitialsDelay);
  fields.Add("InterstitialStartSafezone", InterstitialStartSafezone);
  fields.Add("AppLovinSdkKey", AppLovinSdkKey);
  fields.Add("AppLovinInterstitialAdUnitId", AppLovinInterstitialAdUnitId);
  fields.Add("AppLovinRewardedAdUnitId", AppLovinRewardedAdUnitId);
  fields.Add("AppLovinBannerAdUnitId", AppLovinBannerAdUnitId);
  fields.Add("AppLovinBannerShowAutomatically", AppLovinBannerShowAutomatically);
  fields.Add("AppLovinSetTestDevice", AppLovinSetTestDevice);
  fields.Add("AppLovinTestDeviceAdvertisementID", AppLovinTestDeviceAdvertisementID);
}

}  // namespace velmora
