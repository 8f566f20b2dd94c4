#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModuleSettings.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"

namespace velmora {

class FreeSpinMultiplierFeatureGameContext : public FreeSpinsFeatureGameContext {
 public:
  explicit FreeSpinMultiplierFeatureGameContext(
      const FreeSpinMultiplierFeatureGameModuleSettings& settings)
      : Settings(settings) {}

  const FeatureGameSettings& FeatureSettings() const override { return Settings; }
  // Of the free spin that is shown; its result has it already.
  virtual WinMultiplier FeatureSpinsMultiplier() const {
    return GameActive() ? Settings.WinMultiplier : WinMultiplier::ONE;
  }

  const FreeSpinMultiplierFeatureGameModuleSettings& Settings;
};

}  // namespace velmora
