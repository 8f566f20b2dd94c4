#pragma once

#include "slots/cascade/ZorvathFeatureGameModuleSettings.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"

namespace velmora {

class ZorvathFeatureGameContext final : public FreeSpinsFeatureGameContext {
 public:
  explicit ZorvathFeatureGameContext(const ZorvathFeatureGameModuleSettings& settings)
      : Settings(settings) {}

  const FeatureGameSettings& FeatureSettings() const override { return Settings; }

  const ZorvathFeatureGameModuleSettings& Settings;
  int StartFreeSpinCount = 0;
};

}  // namespace velmora
