#pragma once

#include "engine/scene/Node.h"
#include "framework/animation/AnimationCommand.h"
#include "slots/runtime/SlotAnimationPhase.h"

namespace velmora {

class FeatureGameContext;

// Makes what is seen and heard in each state of a slot. Every call builds a new tree of commands,
// never null, which the caller plays at once; force-completing it skips it.
class ISlotAnimationsProvider {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  virtual ~ISlotAnimationsProvider() = default;
  virtual Command GetSlotEnterAnimationCommand() = 0;
  virtual Command GetIdleAnimationCommand() = 0;
  virtual Command GetSpinAnimation() = 0;
  virtual Command GetWinAnimation() = 0;
  virtual Command GetWinLinesAnimation() = 0;
  virtual Command GetFeatureStartWinLinesAnimation() = 0;

  // Shows symbols and lines as they are without a win.
  virtual void Reset() const = 0;

  // For the next win lines.
  virtual void SetResultAnimationType(WinLinesAnimationType type) = 0;
  // 1 to 3, as the player chose.
  virtual void SetSpeed(int speed) = 0;
  // Milliseconds before each further automatic spin, and after a tap that cut a winning spin short.
  virtual int GetAutoSpinDelay() const = 0;
  virtual int GetSpeedUpSpinDelay() const = 0;

  virtual engine::Task<> PlayFeatureGameAnimation(SlotAnimationPhase phase,
                                                  engine::Ref<FeatureGameContext> feature) = 0;

  // Another component beside the provider; empty when there is none.
  template <typename T>
  engine::Ref<T> TryGetComponent() const {
    return ProviderNode().template Find<T>();
  }

 protected:
  virtual engine::Node& ProviderNode() const = 0;
};

}  // namespace velmora
