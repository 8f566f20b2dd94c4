#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/AnimationContexts.h"

namespace velmora {

class SimpleSlotWidget;
class SlotReelMovementProfileSettings;

// Spins all reels of a slot onto the grid that was set last.
class SlotSpinAnimationManager final : public engine::Object {
 public:
  SlotSpinAnimationManager(SimpleSlotWidget& slot, const SlotReelMovementProfileSettings& profile);

  // A whole spin; ends when all reels are at rest. A force-complete lets them stop soon.
  std::shared_ptr<AnimationCommand> GetSpinAnimationCommand(const SlotAnimationContext& context,
                                                            bool isSkippable = true);

  // A reel has entered another phase of its spin.
  engine::Signal<const CylinderSlotAnimationContext&> ContextChanged;
};

}  // namespace velmora
