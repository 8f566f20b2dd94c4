#pragma once

#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"

namespace velmora {

// Makes the animations of a slot whose wins are told by lines, once all reels are at rest.
class SimpleSlotAnimationsProvider final : public CylinderBaseSlotAnimationsProvider {
  ENGINE_TYPE(SimpleSlotAnimationsProvider)
 public:
  Command GetSpinAnimation() override;
  Command GetWinAnimation() override;
  Command GetWinLinesAnimation() override;
  Command GetFeatureStartWinLinesAnimation() override;

  // What precedes a high win's screen; for other wins the sum begins to count.
  Command GetWinPrepareAnimationCommand(const SlotAnimationContext& context, SlotWinType winType);

 private:
  Command CountWinCommand();
  Command CountPlainWinCommand();
  void OnReelPhaseChanged(const CylinderSlotAnimationContext& reel) override;
  std::vector<engine::Ref<ISlotModuleAnimationProvider>> GetModules() const;
  bool IsFeatureComing() const;
  // The symbols as they were, whatever stepped forward.
  Command ResetSymbolsCommand() const;
};

}  // namespace velmora
