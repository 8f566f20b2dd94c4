#pragma once

#include "framework/settings/SettingsManager.h"
#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"

namespace velmora {

// Whether the rides that the next spin draws can't be made, if symbols flood the reels in them. Tell
// when it has drawn them.
inline void SpoilRides(bool spoil) {
  for (const auto& rides : BaseSettingsManager::GetAll<SymbolFloodingFeatureGameSettings>()) {
    rides->FeatureSpins = spoil ? 0 : 10;
  }
}

}  // namespace velmora
