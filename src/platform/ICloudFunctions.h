#pragma once

#include <string>

#include "engine/data/Variant.h"
#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// Logic that runs on the game's server, called by name.
class ICloudFunctions {
 public:
  virtual ~ICloudFunctions() = default;
  virtual engine::Task<engine::Variant> Call(std::string name, engine::Variant::Map arguments) = 0;
};

// The stand-in knows "validateTester", which finds no testers. Platform/CloudFunctions.json in the
// player's data folder can change what functions reply: {"validateTester": {"isTester": true}}.
PlatformService<ICloudFunctions>& CloudFunctions();

}  // namespace velmora
