#pragma once

#include "framework/app/Context.h"
#include "framework/tutorials/ITutorialGraphicOverlay.h"

namespace velmora {

// What the steps of a tutorial get when it begins.
class ITutorialContext : public virtual IContext {
 public:
  // Null when the tutorial has none.
  virtual const engine::Ref<ITutorialGraphicOverlay>& GraphicOverlay() const = 0;
};

// One thing that a tutorial shows, or lets the player do. The settings of a tutorial list its
// steps; each run has copies of its own. Most want an ITutorialContext.
class ITutorialStep {
 public:
  virtual ~ITutorialStep() = default;
  // Ends when the player has done it. What fails here ends the tutorial. It may be cancelled at any
  // wait: what the step has switched must then be undone by destructors.
  virtual engine::Task<> StartAsync(engine::CancellationToken cancellation) = 0;
  // The whole tutorial is completed.
  virtual void OnTutorialFinished() {}
};

}  // namespace velmora
