#pragma once

#include <optional>

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// Who sees ads of much value probably buys too: such players are spared until they know an offer.
class AdsProviderSegmentationSettings final : public SettingObject {
  ENGINE_TYPE(AdsProviderSegmentationSettings)
 public:
  struct Provider {
    std::string Identifier;  // an ad network, or "Default"
    double Threshold = 0;    // what one ad must be worth, in dollars
    void DescribeTo(engine::Fields& fields);
  };
  struct Providers {
    std::vector<Provider> Setting;

    std::optional<double> GetThreshold(std::string_view identifier) const;
    std::optional<double> GetDefaultThreshold() const { return GetThreshold("Default"); }
    // In place of the one with that identifier, or at the end.
    void Put(const Provider& provider);
    void DescribeTo(engine::Fields& fields);
  };
  // How the remote configuration changes them.
  enum class MergeType { Override = 0, Merge = 1 };
  struct ProvidersRemote {
    MergeType Merge = MergeType::Override;
    Providers Settings;
    void DescribeTo(engine::Fields& fields);
  };

  // For who writes these settings: a threshold for all other networks, and the remote value, which
  // goes to the clipboard too.
  bool ContainsDefault() const { return ProvidersSettings.GetDefaultThreshold().has_value(); }
  void AddDefault() {
    ProvidersSettings.Setting.insert(ProvidersSettings.Setting.begin(), {"Default"});
  }
  std::string ExportForFirebase(MergeType mergeType, bool prettyPrint) const;

  bool IsEnabled = false;
  bool EnableInterstitialSegmentation = false;
  Providers ProvidersSettings;
};

// The banner comes only after a while, and leaves those alone who watch ads for rewards.
class BannerSegmentationSettings final : public SettingObject {
  ENGINE_TYPE(BannerSegmentationSettings)
 public:
  // Without them there is nothing to show at the right time.
  bool CheckIfBannersAreEnabled() const;

  bool IsEnabled = false;
  engine::TimeSpan InitialBannerSaveZone;  // from the player's first run
  engine::TimeSpan BannerSaveZone;         // after each rewarded ad
};

}  // namespace velmora
