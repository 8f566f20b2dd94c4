#pragma once

#include <string>

#include "platform/PlatformService.h"

namespace velmora {

// What else is installed on this device.
class IInstalledApps {
 public:
  virtual ~IInstalledApps() = default;
  // False also when it can't be found out.
  virtual bool Has(const std::string& packageName) const = 0;
};

// The stand-in has what Platform/InstalledApps.json in the player's data folder lists:
// ["games.velmora.whale-garden"].
PlatformService<IInstalledApps>& InstalledApps();

}  // namespace velmora
