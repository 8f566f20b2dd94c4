#include "framework/settings/LoadSettingsJob.h"

#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingOverrides.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

engine::Task<> LoadSettingsJob::OnExecute() {
  std::string group;
  if (const auto* data = m_DataChannel->TryRead<std::shared_ptr<SettingsGroupData>>()) {
    group = (*data)->settingsGroup;
    engine::LogInfo("Loading Settings group {} source: {}", group, (*data)->source);
    m_Context->Services().Register(*data);
  } else {
    engine::LogInfo("Loading Settings Default");
  }
  const auto* const overrides = m_DataChannel->TryRead<SettingOverrides>();
  m_Context->SetSettings(BaseSettingsManager::LoadSetting(group, overrides));
  return {};
}

}  // namespace velmora
