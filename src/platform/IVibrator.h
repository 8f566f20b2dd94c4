#pragma once

#include <cstdint>
#include <vector>

#include "platform/PlatformService.h"

namespace velmora {

// The motor that shakes a phone.
class IVibrator {
 public:
  virtual ~IVibrator() = default;
  virtual void Vibrate(int64_t milliseconds) = 0;
  // Times off and on by turns, in milliseconds, off first.
  virtual void Vibrate(const std::vector<int64_t>& pattern) = 0;
  virtual void VibrateByDefault() = 0;
};

// The stand-in does nothing: a desktop has no such motor.
PlatformService<IVibrator>& Vibrator();

}  // namespace velmora
