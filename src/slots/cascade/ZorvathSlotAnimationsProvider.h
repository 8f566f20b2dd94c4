#pragma once

#include "slots/cascade/ZorvathWinAnimationProvider.h"
#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"

namespace velmora {

// Makes the animations of a slot whose winners burst.
class ZorvathSlotAnimationsProvider final : public CylinderBaseSlotAnimationsProvider {
  ENGINE_TYPE(ZorvathSlotAnimationsProvider)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  const ZorvathSlotAnimationProviderSetup& GetSetup() const { return m_ZorvathSetup; }

  Command GetSpinAnimation() override;
  Command GetWinAnimation() override;
  // A pause: the wins have been told.
  Command GetWinLinesAnimation() override;
  Command GetFeatureStartWinLinesAnimation() override { return GetWinLinesAnimation(); }

 private:
  void OnReelPhaseChanged(const CylinderSlotAnimationContext& reel) override;

  ZorvathSlotAnimationProviderSetup m_ZorvathSetup;
  std::shared_ptr<ZorvathWinAnimationProvider> m_Wins;
};

}  // namespace velmora
