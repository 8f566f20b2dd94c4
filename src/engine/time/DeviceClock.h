#pragma once

#include "engine/time/DateTime.h"

namespace engine {

// What DateTime::DeviceUtcNow tells from now on; any thread may ask it.
void SetDeviceClock(DateTime (*utcNow)());
// The device's clock begins at `start`, and only frames take time. For tests and scripted runs.
void LetFramesMoveDeviceClock(DateTime start);

}  // namespace engine
