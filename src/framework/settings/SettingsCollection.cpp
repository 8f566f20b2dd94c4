#include "framework/settings/SettingsCollection.h"

#include <algorithm>

#include "engine/data/AssetStore.h"
#include "engine/log/Log.h"

namespace velmora {

void BaseSettingsCollection::DescribeTo(engine::Fields& fields) {
  SettingObject::DescribeTo(fields);
  fields.Add("K", m_Keys, engine::FieldFlag::NotInJson);
}

void BaseSettingsCollection::Initialize(const std::string& path, SettingContext& settingContext) {
  SettingObject::Initialize(path, settingContext);
  m_SettingContext = settingContext;
  m_Children.clear();
  m_Initialized = false;
  if (!dynamic_cast<ILazyLoadedSetting*>(this)) Load();
}

bool BaseSettingsCollection::Load() {
  if (m_Initialized) return false;
  OnInitialize();
  for (const auto& child : m_Children) m_SettingContext->Register(*child, this);
  return m_Initialized = true;
}

void BaseSettingsCollection::OnLoaded() {
  for (const auto& child : m_Children) child->OnLoaded();
}

void BaseSettingsCollection::DeInitialize() {
  for (const auto& child : m_Children) {
    child->DeInitialize();
    engine::AssetStore::Main().Unload(*child);
  }
  m_Children.clear();
  m_SettingContext = nullptr;
  m_Initialized = false;
}

SettingObject* BaseSettingsCollection::GetChild(const engine::Guid& guid) const {
  for (const auto& child : m_Children) {
    if (child->GetGuid() == guid) return child.get();
  }
  engine::LogError("Missing settings child: id:{} in {}", guid.ToText(), engine::ClassName(*this));
  return nullptr;
}

SettingObject* BaseSettingsCollection::GetSubChild(const engine::Guid& guid) const {
  for (const auto& child : m_Children) {
    if (child->GetGuid() == guid) return child.get();
    const auto* collection = dynamic_cast<const BaseSettingsCollection*>(child.get());
    if (SettingObject* found = collection ? collection->GetSubChild(guid) : nullptr) return found;
  }
  return nullptr;
}

std::shared_ptr<SettingObject> BaseSettingsCollection::LoadSetting(
    const std::string& settingName) const {
  engine::AssetStore& assets = engine::AssetStore::Main();
  const std::string path = Path() + "/" + settingName;
  if (const auto& group = m_SettingContext->ActiveVariantGroup()) {
    if (auto variant = assets.Load<SettingObject>(path + "[" + group->name + "]")) {
      // It stands in for the other, whose name the player's data knows.
      variant->SetName(settingName);
      return variant;
    }
  }
  return assets.Load<SettingObject>(path);
}

void BaseSettingsCollection::CreateSettingsCollection(const ServiceType& type) {
  for (const SettingKey& key : m_Keys) {
    const auto setting = LoadSetting(key.N);
    if (!setting || !type.Cast(*setting)) {
      engine::LogError("Settings file {} Type {} is missing in collection {} !", key.N, type.Name(),
                       Path());
      continue;
    }
    try {
      AddChild(setting, key.N);
    } catch (const std::exception& error) {
      engine::LogError("{}/{} is left out: {}", Path(), key.N, error.what());
      RemoveChild(setting);
    }
  }
}

void BaseSettingsCollection::AddChild(std::shared_ptr<SettingObject> setting,
                                      const std::string& settingName) {
  const std::string path = Path() + "/" + settingName;
  // Of two children with one id the later one counts, in the place of the first.
  const auto same = std::find_if(m_Children.begin(), m_Children.end(), [&](const auto& child) {
    return child->GetGuid() == setting->GetGuid();
  });
  SettingObject& added = *setting;
  if (same == m_Children.end()) {
    m_Children.push_back(std::move(setting));
  } else {
    engine::LogError("{} and {} have the same id: only the second counts", (*same)->Path(), path);
    const auto place = same - m_Children.begin();
    RemoveChild(*same);
    m_Children.insert(m_Children.begin() + place, std::move(setting));
  }
  added.Initialize(path, *m_SettingContext);
}

// With what was filed of its own children before it failed.
void BaseSettingsCollection::RemoveChild(std::shared_ptr<SettingObject> setting) {
  m_SettingContext->UnRegister(*setting);
  if (auto* collection = dynamic_cast<BaseSettingsCollection*>(setting.get())) {
    while (!collection->m_Children.empty()) collection->RemoveChild(collection->m_Children.back());
  }
  std::erase(m_Children, setting);
}

}  // namespace velmora
