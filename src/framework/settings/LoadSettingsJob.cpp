#include "framework/settings/LoadSettingsJob.h"

#include "engine/log/Log.h"
#include "framework/settings/SettingOverrides.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

engine::Task<> LoadSettingsJob::OnExecute() {
  std::string group;
  if (const auto* data = m_DataChannel->TryRead<SettingsGroupData>()) {
    engine::LogInfo("Loading Settings group {} source: {}", data->settingsGroup, data->source);
    group = data->settingsGroup;
  } else {
    engine::LogInfo("Loading Settings Default");
  }
  const auto manager = BaseSettingsManager::LoadSetting(group);
  if (const auto* overrides = m_DataChannel->TryRead<SettingOverrides>()) {
    overrides->Apply(manager->Context());
  }
  m_Context->SetSettings(manager);
  return {};
}

}  // namespace velmora
