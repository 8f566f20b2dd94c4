#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModuleSettings.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Puts the symbols on a grid that bring free spins, one on a reel, on losing cells if it can.
class FeatureStartSymbols {
 public:
  FeatureStartSymbols(const FreeSpinMultiplierFeatureGameModuleSettings& settings, IRandom& random)
      : m_Settings(settings),
        m_Random(random),
        m_CountSelector(settings.StartSymbolCount.GetSelector(random.Next())) {}

  // The result of the changed grid.
  std::shared_ptr<SpinResult> AddTo(SpinResult& result, IWinProcessor& winProcessor) const;

 private:
  const FreeSpinMultiplierFeatureGameModuleSettings& m_Settings;
  IRandom& m_Random;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_CountSelector;
};

}  // namespace velmora
