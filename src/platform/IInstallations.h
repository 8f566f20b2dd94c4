#pragma once

#include <string>

#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// By which the cloud knows this installation of the game. Who has the token can speak for it: it
// belongs in no log.
class IInstallations {
 public:
  virtual ~IInstallations() = default;
  virtual engine::Task<std::string> GetId() = 0;
  // The same as before unless it is to be renewed.
  virtual engine::Task<std::string> GetToken(bool forceRefresh) = 0;
};

// The stand-in's are random; Platform/Installation.json in the player's data folder keeps them.
PlatformService<IInstallations>& Installations();

}  // namespace velmora
