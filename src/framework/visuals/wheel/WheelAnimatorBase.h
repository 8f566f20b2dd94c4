#pragma once

#include <functional>

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"

namespace velmora {

// Shows how a slice of a wheel is chosen. Whoever plays the wheel keeps it from being destroyed
// before himself: he is called back.
class WheelAnimatorBase : public engine::Component {
 public:
  using SliceHandler = std::function<void(int slice)>;

  // `onIndexChanged` hears of each slice that comes to the pointer. Both may be empty.
  virtual void Setup(int itemCount, bool resetRotation, SliceHandler onSpinCompleted,
                     SliceHandler onIndexChanged) = 0;
  // The slice on which it has stopped.
  virtual engine::Task<int> Spin(int targetIndex) = 0;
  virtual void Stop() = 0;
};

}  // namespace velmora
