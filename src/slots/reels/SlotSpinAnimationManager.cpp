#include "slots/reels/SlotSpinAnimationManager.h"

namespace velmora {

SlotSpinAnimationManager::SlotSpinAnimationManager(SimpleSlotWidget&,
                                                   const SlotReelMovementProfileSettings&) {}

std::shared_ptr<AnimationCommand> SlotSpinAnimationManager::GetSpinAnimationCommand(
    const SlotAnimationContext&, bool) {
  return AnimationCommand::Empty();
}

}  // namespace velmora
