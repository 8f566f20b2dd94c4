#pragma once

#include "engine/time/Clock.h"
#include "engine/time/TimeZone.h"
#include "framework/time/ITimeService.h"

namespace velmora {

// The device's clock, for what has nothing to win by it.
class TimeService final : public ITimeService {
 public:
  engine::DateTime Now() const override { return engine::TimeZone().FromUtc(UtcNow()); }
  engine::DateTime UtcNow() const override { return engine::DateTime::DeviceUtcNow(); }
  float Time() const override { return static_cast<float>(engine::GameClock().Now()); }
};

}  // namespace velmora
