#pragma once

#include <memory>

namespace velmora {

class AnimationCommand;

// The moment for which an animation is made. Those of a slot say more: see SlotAnimationContext.
struct AnimationContext {
  virtual ~AnimationContext() = default;
};

// An entry of an animation that data describes. Each call gives a new command, which the caller
// plays. Most play the same at any moment.
class IAnimationItem {
 public:
  virtual ~IAnimationItem() = default;
  virtual std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const = 0;
};

}  // namespace velmora
