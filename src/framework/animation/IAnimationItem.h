#pragma once

#include <memory>

namespace velmora {

class AnimationCommand;

// An entry of an animation that data describes. Each call gives a new command, which the caller
// plays.
class IAnimationItem {
 public:
  virtual ~IAnimationItem() = default;
  virtual std::shared_ptr<AnimationCommand> GetAnimationTask() const = 0;
};

}  // namespace velmora
