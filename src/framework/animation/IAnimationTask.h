#pragma once

#include <functional>
#include <memory>

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// An animation that somebody plays or will play: what the player's IAnimationProcessor hands out.
class IAnimationTask {
 public:
  virtual ~IAnimationTask() = default;
  virtual bool Finished() const = 0;
  // Throws the error of a command that failed.
  virtual engine::Task<> WaitForComplete() = 0;
  // Each keeps one callback: for its end, and for whenever it is force-completed.
  virtual IAnimationTask& OnComplete(std::function<void()> callback) = 0;
  virtual IAnimationTask& OnForceComplete(std::function<void()> callback) = 0;
  virtual void ForceComplete() = 0;
};

struct AnimationCommandSettings {
  float UnskipableTime = 0;  // seconds from its start for which it can't be force-completed
};

class IAnimationProcessor {
 public:
  virtual ~IAnimationProcessor() = default;
  virtual std::shared_ptr<IAnimationTask> PlayAnimation(std::shared_ptr<AnimationCommand> command,
                                                        AnimationCommandSettings settings = {}) = 0;
  virtual void ForceComplete() = 0;
};

}  // namespace velmora
