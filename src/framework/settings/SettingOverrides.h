#pragma once

#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "framework/settings/SettingContext.h"

namespace velmora {

// Which variant group remote configuration or a tester has chosen, and who. The settings' load
// makes it a service.
class SettingsGroupData final : public engine::Object {
 public:
  SettingsGroupData(std::string group, std::string from)
      : settingsGroup(std::move(group)), source(std::move(from)) {}

  const std::string settingsGroup;
  const std::string source;
};

// A remote patch of one setting: the members that the JSON names change, all else stays.
struct SettingsIdOverride {
  std::string readableName;  // for people
  std::string settingsType;  // its class, or a base or an interface of it
  std::string settingGuid;
  std::string overrideJson;

  void DescribeTo(engine::Fields& fields);
  // Throws, and changes nothing, when there is no such setting or the JSON doesn't fit it.
  void Apply(SettingContext& settings) const;
};

struct SettingOverrides {
  static constexpr const char* kRemoteKey = "SettingIdOverrides";

  std::vector<SettingsIdOverride> valuesOverrides;

  // From the remote list. Entries that name no class of settings are logged and left out; a list
  // that can't be read throws.
  static SettingOverrides Parse(std::string json);
  // One after the other; those that fail are logged.
  void Apply(SettingContext& settings) const;
};

}  // namespace velmora
