#pragma once

#include "engine/time/DateTime.h"

namespace velmora {

// The game's clock. Rules about time ask it and never the device, whose clock players can set.
class ITimeService {
 public:
  virtual ~ITimeService() = default;
  virtual engine::DateTime Now() const = 0;  // local
  virtual engine::DateTime UtcNow() const = 0;
  virtual float Time() const = 0;  // game time since the start, in seconds
};

}  // namespace velmora
