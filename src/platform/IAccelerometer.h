#pragma once

#include "engine/math/Math.h"
#include "platform/PlatformService.h"

namespace velmora {

// Tells how a phone is held.
class IAccelerometer {
 public:
  virtual ~IAccelerometer() = default;
  // Its acceleration, in gravities, seen from the screen: (0, 0, -1) when it lies on a table.
  virtual engine::Vec3 Acceleration() const = 0;
};

// The stand-in is held still, as people hold a phone.
PlatformService<IAccelerometer>& Accelerometer();

}  // namespace velmora
