#pragma once

#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// What all cloud services stand on: sign-in, database, remote configuration, functions.
class ICloudSdk {
 public:
  virtual ~ICloudSdk() = default;
  // Whether this device can use them. Asked before anything else of the cloud.
  virtual engine::Task<bool> CheckDependencies() = 0;
};

// The stand-in says yes: the other stand-ins always work.
PlatformService<ICloudSdk>& CloudSdk();

}  // namespace velmora
