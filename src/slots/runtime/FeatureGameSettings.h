#pragma once

#include "framework/audio/AudioActionSettingsId.h"
#include "services/analytics/SlotAnalyticsSettings.h"
#include "slots/outcome/SlotModuleSetting.h"

namespace velmora {

// What the settings of all feature games have in common.
class FeatureGameSettings : public SlotModuleSetting {
 public:
  void DescribeTo(engine::Fields& fields);

  WinMultiplier BuyFeatureCostBetMultiplier{1000};  // what it costs to begin it at once
  WinMultiplier TheoreticalMaxWin{10000};           // as buyers are told
  // Tells the templates of its popups from those of other features: each has its own.
  std::string FeatureGamePrefabKey;
  AudioActionSettingsId FeatureGameStartSound;
  AudioActionSettingsId FeatureGameEndSound;
  AudioActionSettingsId FeatureGameStartMusic;  // a playlist
  bool ForceAutoSpin = false;                   // its spins start by themselves
  SlotGameAnalyticsSettings AnalyticsSettings;  // each run is a level of its own
};

}  // namespace velmora
