#pragma once

#include "framework/animation/AnimationItems.h"

namespace velmora {

// Plays a clip on a ClipAnimator to its end, and then what AnimFinishAction says.
class PlayClipAnimationCommand final : public AnimationCommand {
 public:
  PlayClipAnimationCommand(engine::Ref<ClipAnimator> animation,
                           std::shared_ptr<engine::AnimationClip> clip, AnimFinishAction onFinish,
                           AnimationCommandBehaviour mode)
      : m_Animation(std::move(animation)),
        m_Clip(std::move(clip)),
        m_OnFinish(onFinish),
        m_Mode(mode) {}

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<ClipAnimator> m_Animation;
  std::shared_ptr<engine::AnimationClip> m_Clip;
  AnimFinishAction m_OnFinish;
  AnimationCommandBehaviour m_Mode;
};

}  // namespace velmora
