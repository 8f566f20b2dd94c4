#include "framework/settings/SettingContext.h"

#include "engine/log/Log.h"
#include "framework/settings/SettingsCollection.h"

namespace velmora {

void SettingContext::Register(SettingObject& setting, BaseSettingsCollection* parent) {
  m_Answers.clear();
  if (dynamic_cast<ILazyLoadedSetting*>(&setting)) m_Lazy.push_back(&setting);
  const auto [place, isNew] = m_Places.emplace(setting.GetGuid(), m_Settings.size());
  if (isNew) {
    m_Settings.push_back({&setting, parent});
  } else {
    Entry& entry = m_Settings[place->second];
    if (entry.setting != &setting && !setting.GetGuid().IsEmpty()) {
      engine::LogError("{} and {} have the same id: only the second counts", entry.setting->Path(),
                       setting.Path());
    }
    entry = {&setting, parent};
  }
}

SettingContext::Found SettingContext::Loaded(Found found) {
  if (std::erase(m_Lazy, found.setting) > 0) {
    dynamic_cast<ILazyLoadedSetting&>(*found.setting).Load();
    found.setting->OnLoaded();
  }
  return found;
}

void SettingContext::UnRegister(SettingObject& setting) {
  std::erase(m_Lazy, &setting);
  const auto found = m_Places.find(setting.GetGuid());
  if (found == m_Places.end() || m_Settings[found->second].setting != &setting) return;
  m_Answers.clear();
  m_Settings.erase(m_Settings.begin() + static_cast<ptrdiff_t>(found->second));
  m_Places.clear();
  for (size_t i = 0; i < m_Settings.size(); ++i) m_Places[m_Settings[i].setting->GetGuid()] = i;
}

const SettingContext::Entry* SettingContext::Find(const engine::Guid& guid) const {
  const auto found = m_Places.find(guid);
  return found == m_Places.end() ? nullptr : &m_Settings[found->second];
}

const std::vector<SettingContext::Found>& SettingContext::FindAll(const ServiceType& type) {
  // First, as their children are filed then.
  const std::vector<SettingObject*> lazy = m_Lazy;
  for (SettingObject* setting : lazy) {
    if (type.Cast(*setting)) Loaded({setting, nullptr});
  }
  if (type.Number() >= m_Answers.size()) m_Answers.resize(type.Number() + 1);
  auto& answer = m_Answers[type.Number()];
  if (!answer) {
    answer.emplace();
    for (const Entry& entry : m_Settings) {
      if (void* value = type.Cast(*entry.setting)) answer->push_back({entry.setting, value});
    }
  }
  return *answer;
}

BaseSettingsCollection* SettingContext::GetParent(const SettingObject& setting) const {
  const Entry* entry = Find(setting.GetGuid());
  return entry ? entry->parent : nullptr;
}

}  // namespace velmora
