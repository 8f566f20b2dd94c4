#include "framework/settings/SettingOverrides.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/Copy.h"
#include "engine/log/Log.h"

namespace velmora {
namespace {

bool IsSettingsType(std::string_view name) {
  const auto classes = engine::FindClasses<SettingObject>();
  return std::any_of(classes.begin(), classes.end(), [&](const engine::ClassType* type) {
    return engine::HasNamedBase(*type->type, name);
  });
}

}  // namespace

void SettingsIdOverride::DescribeTo(engine::Fields& fields) {
  fields.Add("ReadableName", readableName);
  fields.Add("SettingsType", settingsType);
  fields.Add("SettingGuid", settingGuid);
  fields.Add("OverrideJSON", overrideJson);
}

void SettingsIdOverride::Apply(SettingContext& settings) const {
  const auto guid = engine::Guid::Parse(settingGuid);
  engine::Ref<SettingObject> setting;
  if (guid && !guid->IsEmpty()) setting = settings.Get<SettingObject>(*guid);
  const SettingObject* found = setting.Get();
  if (!found || !engine::HasNamedBase(typeid(*found), settingsType)) {
    throw std::invalid_argument(
        fmt::format("SettingsType not specified or not found for SettingOverride. SettingsType: "
                    "[{}] | Guid: {}",
                    settingsType, settingGuid));
  }
  const std::string source = "override of " + setting->Path();
  // A copy has it first, and tells of slips: a patch that fails half-way changes nothing.
  engine::PatchFromJson(*engine::CopyOf(*setting), {overrideJson, source, engine::JsonUse::Patch});
  engine::PatchFromJson(*setting, {overrideJson, source});
}

SettingOverrides SettingOverrides::Parse(std::string json) {
  SettingOverrides overrides;
  for (auto& entry :
       engine::FromJson<std::vector<SettingsIdOverride>>(std::move(json), kRemoteKey)) {
    if (IsSettingsType(entry.settingsType) && engine::Guid::Parse(entry.settingGuid)) {
      overrides.valuesOverrides.push_back(std::move(entry));
    } else {
      engine::LogError("Invalid setting override: {} | ID: {} | TypeString: {}", entry.readableName,
                       entry.settingGuid, entry.settingsType);
    }
  }
  return overrides;
}

void SettingOverrides::Apply(SettingContext& settings) const {
  for (const SettingsIdOverride& entry : valuesOverrides) {
    try {
      entry.Apply(settings);
    } catch (const std::exception& error) {
      engine::LogError("Override {} fails: {}", entry.readableName, error.what());
    }
  }
}

}  // namespace velmora
