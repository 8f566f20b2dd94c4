#pragma once

#include "engine/time/DateTime.h"

namespace engine {

// What DateTime::DeviceUtcNow tells from now on. Tests replace the device's clock; any thread may
// ask it.
void SetDeviceClock(DateTime (*utcNow)());

}  // namespace engine
