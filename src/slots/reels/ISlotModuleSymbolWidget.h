#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

// The part of a symbol that a game within the slot animates, such as the value of a coin that it
// collects. It lies below the symbol's widget, which finds it by itself.
class ISlotModuleSymbolWidget {
 public:
  virtual ~ISlotModuleSymbolWidget() = default;
  // Whether it is a moment of that game.
  virtual bool IsContext(const SlotAnimationContext& context) const = 0;
  virtual std::shared_ptr<AnimationCommand> GetAnimationTask(
      const SlotAnimationContext& context) = 0;
};

}  // namespace velmora
