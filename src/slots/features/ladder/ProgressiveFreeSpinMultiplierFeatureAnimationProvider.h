/*
 * Hands out the animations of the ladder's widget. Without a ladder each getter gives an empty
 * command, so callers can use the result without asking whether there is one.
 */
#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureAnimationProvider.h"
#include "slots/features/ladder/WinMultiplierSequenceAnimationComponent.h"

namespace velmora {

// Shows free spins with a multiplier, and the ladder that it climbs.
class ProgressiveFreeSpinMultiplierFeatureAnimationProvider final
    : public FreeSpinMultiplierFeatureAnimationProvider {
  ENGINE_TYPE(ProgressiveFreeSpinMultiplierFeatureAnimationProvider)
 public:
  Command GetFeatureWidgetActivationAnimation() const {
    return m_Ladder ? m_Ladder->GetActivationAnimation() : AnimationCommand::Empty();
  }
  Command GetFeatureWidgetDeactivationAnimation() const {
    return m_Ladder ? m_Ladder->GetDeactivationAnimation() : AnimationCommand::Empty();
  }
  // Replaces the base's animation even when the ladder is missing; the command is then empty.
  Command GetFreeSpinIncreaseAnimation() override {
    return m_Ladder ? m_Ladder->GetFreeSpinIncreaseAnimation() : AnimationCommand::Empty();
  }

 private:
  engine::Ref<WinMultiplierSequenceAnimationComponent> m_Ladder;  // may be missing
};

}  // namespace velmora
