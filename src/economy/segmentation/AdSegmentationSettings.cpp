/*
 * Describes the settings for ad segmentation to the serializer and answers simple questions about
 * them. Thresholds are found and replaced by network identifier through one shared search, so
 * reading and merging agree on what counts as the same network. The export wraps the local
 * thresholds in the same structure that AdsProviderSegmentationService parses from the remote
 * value.
 */
#include "economy/segmentation/AdSegmentationSettings.h"

#include <strings.h>

#include <algorithm>

#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IDevice.h"
#include "services/ads/AdsSettings.h"

namespace velmora {
namespace {

// Ignores case, so "default" finds "Default". With duplicates the first one wins. The view is
// copied into a string because strcasecmp needs a terminating null, which a string_view doesn't
// promise.
template <typename Records>
auto FindProvider(Records& providers, std::string_view identifier) {
  return std::ranges::find_if(providers, [identifier](const auto& provider) {
    return strcasecmp(provider.Identifier.c_str(), std::string(identifier).c_str()) == 0;
  });
}

}  // namespace

void AdsProviderSegmentationSettings::Provider::DescribeTo(engine::Fields& fields) {
  fields.Add("Identifier", Identifier);
  fields.Add("Threshold", Threshold);
}

void AdsProviderSegmentationSettings::Providers::DescribeTo(engine::Fields& fields) {
  fields.Add("Setting", Setting);
}

void AdsProviderSegmentationSettings::ProvidersRemote::DescribeTo(engine::Fields& fields) {
  fields.Add("Merge", Merge);
  fields.Add("Settings", Settings);
}

std::optional<double> AdsProviderSegmentationSettings::Providers::GetThreshold(
    std::string_view identifier) const {
  const auto found = FindProvider(Setting, identifier);
  return found == Setting.end() ? std::nullopt : std::optional(found->Threshold);
}

void AdsProviderSegmentationSettings::Providers::Put(const Provider& provider) {
  const auto found = FindProvider(Setting, provider.Identifier);
  // The cast to void gives both branches the same type, as push_back returns nothing.
  found == Setting.end() ? Setting.push_back(provider) : void(*found = provider);
}

ENGINE_DESCRIBE(AdsProviderSegmentationSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("IsEnabled", IsEnabled);
  fields.Add("EnableInterstitialSegmentation", EnableInterstitialSegmentation);
  fields.Add("ProvidersSettings", ProvidersSettings);
}

std::string AdsProviderSegmentationSettings::ExportForFirebase(MergeType mergeType,
                                                               bool prettyPrint) const {
  const std::string json =
      engine::ToJson(ProvidersRemote{mergeType, ProvidersSettings},
                     prettyPrint ? engine::JsonStyle::Indented : engine::JsonStyle::Compact);
  Device()->CopyToClipboard(json);
  engine::LogInfo("JSON set to clipboard:\n{}", json);
  return json;
}

ENGINE_DESCRIBE(BannerSegmentationSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("IsEnabled", IsEnabled);
  fields.Add("InitialBannerSaveZone", InitialBannerSaveZone);
  fields.Add("BannerSaveZone", BannerSaveZone);
}

// True also when this segmentation is off, since it then has no need of the banner. Otherwise both
// the ads as a whole and the banner must be on.
bool BannerSegmentationSettings::CheckIfBannersAreEnabled() const {
  const auto ads = BaseSettingsManager::Get<AdsSettings>();
  return !IsEnabled || (ads->AdsEnabled && ads->BannerEnabled);
}

}  // namespace velmora
