#pragma once

#include "framework/core/ICondition.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

// A question about the moment for which an animation is made. Data names the class and its fields:
// {"$type": "AnimationStateCondition", "Phase": "Spin"}.
class IAnimationCondition : public IContextCondition<SlotAnimationContext> {
 public:
  // Whether the context is of the kind that it asks about, such as a reel. It is never true of
  // others.
  virtual bool CanEvaluate(const SlotAnimationContext& context) const = 0;
};

// A condition on one kind of context:
//
//   class ReelIndexCondition final : public AnimationCondition<CylinderSlotAnimationContext> ...
template <typename TContext>
class AnimationCondition : public engine::Object, public IAnimationCondition {
 public:
  bool CanEvaluate(const SlotAnimationContext& context) const final {
    return dynamic_cast<const TContext*>(&context);
  }
  bool IsTrue(const SlotAnimationContext& context) const final {
    const auto* wanted = dynamic_cast<const TContext*>(&context);
    return wanted && Holds(*wanted);
  }

 protected:
  virtual bool Holds(const TContext& context) const = 0;
};

}  // namespace velmora
