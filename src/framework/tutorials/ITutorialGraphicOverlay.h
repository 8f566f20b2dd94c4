#pragma once

#include "engine/scene/Node.h"
#include "engine/task/Task.h"

namespace velmora {

// What lies over a screen while a tutorial explains it: darkness, except where the player is to
// tap.
class ITutorialGraphicOverlay {
 public:
  virtual ~ITutorialGraphicOverlay() = default;

  // Back to plain darkness, without a target; forgets all taps.
  virtual void Reset() = 0;
  // Keeps this in the light, and takes the taps on it. It may move.
  virtual void SetTarget(engine::Node& target) = 0;
  // Shows a hand that taps the target.
  virtual void WithClickGuide() = 0;

  // A tap since Reset counts, too. Whether it was on the target; without one all are.
  virtual engine::Task<bool> WaitForAnyClick(engine::CancellationToken cancellation) = 0;
  virtual engine::Task<> WaitForTargetClick(engine::CancellationToken cancellation) = 0;
};

}  // namespace velmora
