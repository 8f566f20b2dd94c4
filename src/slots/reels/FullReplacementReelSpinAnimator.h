#pragma once

#include "slots/reels/ReelSpinAnimator.h"

namespace velmora {

// A reel whose symbols drop out before the new ones fall in; while it waits, others fall through.
// See FullReplacementCylinderSpinAnimationSetup. It has no phase Deceleration.
class FullReplacementReelSpinAnimator final : public ReelSpinAnimator {
  ENGINE_TYPE(FullReplacementReelSpinAnimator)
 public:
  bool Accepts(const SlotReelMovementSetup& movement) const override;

 private:
  engine::Task<> Move(Spin spin) override;
  engine::Task<> MoveOut(const FullReplacementCylinderSpinAnimationSetup* setup, float duration);
  engine::Task<> LetOthersFall();
  engine::Task<> MoveIn(const FullReplacementCylinderSpinAnimationSetup* setup);
  // Heights are those of the reel, seen from where the cells belong; `lowest` and `others` say how
  // far the lowest and the other rows are on their way.
  void PlaceCells(float from, float to, const MotionSetup& ease, float lowest, float others);
};

}  // namespace velmora
