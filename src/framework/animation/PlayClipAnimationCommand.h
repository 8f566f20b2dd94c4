#pragma once

#include "engine/object/Ref.h"
#include "framework/animation/AnimationCommand.h"
#include "framework/animation/ClipAnimator.h"

namespace velmora {

enum class AnimationCommandBehaviour { Skippable, Wait };

// What is seen after a clip.
enum class AnimFinishAction {
  Nothing,  // what the clip showed last
  SampleEnd,
  SampleStart,
  RestartPreviousAnimation,  // the clip that it interrupted, from its start
  ContinuePreviousAnimation,
};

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
