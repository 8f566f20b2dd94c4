#include "framework/core/StartupConfiguration.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "platform/LocalWeb.h"

namespace velmora {
namespace {

StartupConfiguration Read() {
  const auto file = engine::GameFolder() / "content/startup.json";
  auto configuration = engine::FromJson<StartupConfiguration>(engine::ReadText(file), file.string(),
                                                              engine::JsonUse::Content);
  for (std::string& address : configuration.timeProbes) address = WebAddress(address);
  configuration.connectivityAddress = WebAddress(configuration.connectivityAddress);
  return configuration;
}

}  // namespace

void StartupConfiguration::DescribeTo(engine::Fields& fields) {
  fields.Add("ProfileSalt", profileSalt, engine::FieldFlag::Required);
  fields.Add("TimeProbes", timeProbes);
  fields.Add("ConnectivityAddress", connectivityAddress);
  fields.Add("ConnectivityMarker", connectivityMarker);
}

const StartupConfiguration& Startup() {
  static const StartupConfiguration configuration = Read();
  return configuration;
}

}  // namespace velmora
