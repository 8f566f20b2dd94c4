#pragma once

#include "engine/motion/TweenAnimator.h"
#include "engine/object/Ref.h"
#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Plays the tweens that a template lists.
class TweenAnimatorAnimationCommand final : public AnimationCommand {
 public:
  explicit TweenAnimatorAnimationCommand(engine::Ref<engine::TweenAnimator> animator,
                                         AnimationSkipMode mode = AnimationSkipMode::FullySkippable,
                                         float speed = 1)
      : m_TweenAnimator(std::move(animator)), m_SkipMode(mode), m_Speed(speed) {}

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<engine::TweenAnimator> m_TweenAnimator;
  AnimationSkipMode m_SkipMode;
  float m_Speed;
  engine::Tween m_Running;
};

}  // namespace velmora
