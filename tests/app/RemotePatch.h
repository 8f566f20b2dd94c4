#pragma once

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/text/Guid.h"
#include "framework/settings/SettingOverrides.h"

namespace velmora {

struct RemotePatch {
  const char* type;
  const char* id;
  const char* fields;
};

// Changes fields of settings from afar, for the player whose data is in that folder.
inline void WriteRemotePatches(const std::filesystem::path& player,
                               std::initializer_list<RemotePatch> list) {
  std::vector<SettingsIdOverride> patches;
  for (const auto& [type, id, fields] : list) {
    patches.push_back({"", type, engine::Guid::ParseShort(id)->ToText(), fields});
  }
  const std::map<std::string, std::string> values = {
      {SettingOverrides::kRemoteKey, engine::ToJson(patches)}};
  engine::WriteFile(player / "Platform/RemoteConfiguration.json", engine::ToJson(values));
}
inline void WriteRemotePatch(const std::filesystem::path& player, const char* type, const char* id,
                             const char* fields) {
  WriteRemotePatches(player, {{type, id, fields}});
}

}  // namespace velmora
