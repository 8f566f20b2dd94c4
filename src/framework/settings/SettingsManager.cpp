#include "framework/settings/SettingsManager.h"

#include <algorithm>

#include "engine/data/AssetStore.h"
#include "engine/log/Log.h"
#include "framework/settings/SettingOverrides.h"

namespace velmora {
namespace {

std::optional<VariantGroup> ChooseGroup(const SettingsGroupVariants& groups,
                                        const std::string& wanted) {
  const auto& names = groups.settingGroups;
  const bool isKnown = wanted == SettingsGroupVariants::kBaseGroup ||
                       std::find(names.begin(), names.end(), wanted) != names.end();
  if (!isKnown && !wanted.empty()) {
    engine::LogWarning("There is no variant group {} of the settings", wanted);
  }
  const std::string& name = isKnown ? wanted : groups.activeGroup;
  if (name.empty()) return std::nullopt;
  const auto place = std::find(names.begin(), names.end(), name);
  return VariantGroup{place == names.end() ? -1 : static_cast<int>(place - names.begin()), name};
}

}  // namespace

std::shared_ptr<BaseSettingsManager> BaseSettingsManager::s_Instance;
uint32_t BaseSettingsManager::s_Generation = 0;

void BaseSettingsManager::DescribeTo(engine::Fields& fields) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("SettingsGroupVariants", m_Groups);
}

std::shared_ptr<BaseSettingsManager> BaseSettingsManager::LoadSetting(
    const std::string& groupVariant, const SettingOverrides* overrides) {
  if (s_Instance) return s_Instance;
  const auto manager = engine::AssetStore::Main().Load<BaseSettingsManager>("SettingsManager");
  if (!manager) throw std::runtime_error("SettingsManager asset doesn't exist!");
  manager->m_SettingContext =
      engine::Make<SettingContext>(ChooseGroup(manager->m_Groups, groupVariant));
  manager->Initialize("Settings", *manager->m_SettingContext);
  s_Instance = manager;
  ++s_Generation;
  if (overrides) overrides->Apply(*manager->m_SettingContext);
  manager->OnLoaded();
  return manager;
}

void BaseSettingsManager::Unload() {
  if (!s_Instance) return;
  const auto manager = std::exchange(s_Instance, nullptr);
  ++s_Generation;
  manager->DeInitialize();
  manager->m_SettingContext->Destroy();
  engine::AssetStore::Main().Unload(*manager);
}

}  // namespace velmora
