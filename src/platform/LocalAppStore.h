#pragma once

#include <string>

namespace velmora {

// In place of the store's page of an app: a sheet that installs nothing, but can say so in
// Platform/InstalledApps.json. The end of the package's name is that of a picture in "promo".
void OpenLocalAppStore(const std::string& packageName);

}  // namespace velmora
