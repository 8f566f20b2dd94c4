#pragma once

#include "framework/animation/PlayableAnimation.h"

namespace velmora {

// Lets one PlayableAnimation play what a symbol does at a moment, which events of its template
// tell:
//
//   "OnResetEvent": [["Cherry", "PlayAnimation", "Reset"]]
class SymbolAnimationController final : public engine::Component {
  ENGINE_TYPE(SymbolAnimationController)
 public:
  enum class AnimationType { SmallWin, BigWin, Hide, Show, StartSpin, EndSpin, Reset };

  // What it played last, when there is nothing for this type.
  void PlayAnimation(AnimationType type);

 private:
  struct AnimationSetup {
    AnimationType m_Type = AnimationType::SmallWin;
    std::shared_ptr<engine::AnimationClip> m_Clip;
    std::vector<PlayableAnimation::Event> m_Events;
    void DescribeTo(engine::Fields& fields);
  };

  engine::Ref<PlayableAnimation> m_PlayableAnimation;
  std::vector<AnimationSetup> m_Animations;
};

}  // namespace velmora
