#pragma once

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/text/Guid.h"
#include "framework/settings/SettingOverrides.h"

namespace velmora {

// Changes fields of a setting from afar, for the player whose data is in that folder.
inline void WriteRemotePatch(const std::filesystem::path& player, const char* type, const char* id,
                             const char* fields) {
  const std::vector<SettingsIdOverride> patches = {
      {"", type, engine::Guid::ParseShort(id)->ToText(), fields}};
  const std::map<std::string, std::string> values = {
      {SettingOverrides::kRemoteKey, engine::ToJson(patches)}};
  engine::WriteFile(player / "Platform/RemoteConfiguration.json", engine::ToJson(values));
}

}  // namespace velmora
