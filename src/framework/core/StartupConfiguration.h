#pragma once

#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace velmora {

// What the game must know before its first start-up job: the file content/startup.json, which
// explains the values. The addresses are ready to be asked.
struct StartupConfiguration {
  std::string profileSalt;
  std::vector<std::string> timeProbes;
  std::string connectivityAddress;
  std::string connectivityMarker;

  void DescribeTo(engine::Fields& fields);
};

// Read when first asked for. Throws when the file can't be read.
const StartupConfiguration& Startup();

}  // namespace velmora
