#pragma once

#include "engine/motion/Tween.h"
#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Plays a tween or a sequence that was made for it and stands still until then. A force-complete
// brings it to its end, or makes it faster by `speedUp` each time.
class TweenSequenceAnimationCommand final : public AnimationCommand {
 public:
  explicit TweenSequenceAnimationCommand(engine::Tween tween);
  TweenSequenceAnimationCommand(engine::Tween tween, float speedUp);

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  engine::Tween m_Tween;
  float m_SpeedUp = 0;  // 0: to the end
};

}  // namespace velmora
