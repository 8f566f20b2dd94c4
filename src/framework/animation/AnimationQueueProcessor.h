#pragma once

#include <deque>

#include "engine/object/Signal.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// Plays animations strictly one after another. Each slot scene has one as a service; a widget that
// animates on its own may make one.
class AnimationQueueProcessor final : public engine::Object,
                                      public IAnimationProcessor,
                                      public IAnimationTaskHandler,
                                      public IDeInitialize {
 public:
  // Nothing plays on for ever when its place is gone.
  ~AnimationQueueProcessor() override { DeInitialize(); }
  void DeInitialize() override;

  engine::Signal<const IAnimationTask&> OnAnimationStart;
  engine::Signal<const IAnimationTask&> OnAnimationFinish;

  // Begins at once if nothing plays.
  std::shared_ptr<IAnimationTask> PlayAnimation(std::shared_ptr<AnimationCommand> command,
                                                AnimationCommandSettings settings = {}) override;
  // Skips the current animation. Those that wait end without having played.
  void ForceComplete() override;

  void AnimationCompleted() override;

 private:
  void PlayQueue();

  std::deque<std::shared_ptr<RunningAnimation>> m_AnimationQueue;
  std::shared_ptr<RunningAnimation> m_CurrentAnimation;
  bool m_IsPlayingQueue = false;
};

}  // namespace velmora
