#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/collecting/CollectingContext.h"
#include "slots/runtime/ISlot.h"

namespace velmora {

// A meter as the widgets see it that show it.
class ISlotCollectingModule {
 public:
  virtual ~ISlotCollectingModule() = default;
  virtual const SimpleCollectingGameSettings& CollectingSettings() const = 0;
  virtual CollectingContextBase& ModuleContext() = 0;
  // The game waits while any of them is busy, such as with coins that still fly.
  virtual void RegisterBusyAnimator(engine::Ref<IIsAsyncBusy> animator) = 0;
};

// A service of the slot's scene that shows the meter.
class ISlotWidgetCollectingModuleComponent {
 public:
  virtual ~ISlotWidgetCollectingModuleComponent() = default;
  // Once, when the meter knows what lies in it.
  virtual void InitComponent(ISlotCollectingModule& module) = 0;
};

// How the meter greets the player before the game and after it. It has one at most.
class ICollectingAnimationProvider {
 public:
  virtual ~ICollectingAnimationProvider() = default;
  virtual std::shared_ptr<AnimationCommand> GetIntroAnimation() = 0;
  virtual std::shared_ptr<AnimationCommand> GetOutroAnimation() = 0;
};

}  // namespace velmora
