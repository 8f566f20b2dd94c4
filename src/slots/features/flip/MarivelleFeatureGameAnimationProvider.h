#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureAnimationProvider.h"

namespace velmora {

class SimpleSlotWidget;

// Shows free spins in which the reels stand still: their symbols turn over in a wave from the upper
// left.
class MarivelleFeatureGameAnimationProvider final
    : public FreeSpinMultiplierFeatureAnimationProvider {
  ENGINE_TYPE(MarivelleFeatureGameAnimationProvider)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  Command GetSpinAnimation() override;

 private:
  float m_OneSymbolFlipTime1x = 0.3f;  // seconds from one symbol to the next, at speed 1
  bool m_FeatureParalelCylinderWaveSymbolsFlip = true;  // else one reel after the other

  engine::Ref<SimpleSlotWidget> m_Slot;
};

}  // namespace velmora
