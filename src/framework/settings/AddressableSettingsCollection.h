#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/data/AssetStore.h"
#include "framework/settings/SettingContext.h"

namespace velmora {

// A setting that loads when it is first asked for.
struct AddressableSettingEntry {
  std::string ShortGuid;
  std::string Reference;  // its path
  std::shared_ptr<SettingObject> Setting;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Guid", ShortGuid);
    fields.Add("Reference", Reference);
  }
};

// Lists many settings of which few are needed at a time, each with something small that is known
// before it loads.
template <typename T, typename Payload>
class AddressableSettingsCollection : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields) {
    SettingObject::DescribeTo(fields);
    fields.Add("Entries", m_Entries);
  }
  void Initialize(const std::string& path, SettingContext& settingContext) override {
    SettingObject::Initialize(path, settingContext);
    m_Context = settingContext;
  }
  void DeInitialize() override {
    for (AddressableSettingEntry& entry : m_Entries) {
      const auto setting = std::exchange(entry.Setting, nullptr);
      if (!setting) continue;
      setting->DeInitialize();
      engine::AssetStore::Main().Unload(*setting);
    }
  }

  size_t Count() const { return m_Entries.size(); }
  // These give null when there is none.
  T* GetSetting(size_t index) {
    return index < m_Entries.size() ? Load(m_Entries[index]) : nullptr;
  }
  T* GetSetting(const engine::Guid& guid) {
    AddressableSettingEntry* entry = Find(guid);
    return entry ? Load(*entry) : nullptr;
  }
  std::optional<Payload> GetPayload(const engine::Guid& guid) {
    const AddressableSettingEntry* entry = Find(guid);
    return entry ? TryGetPayload(entry->Reference) : std::nullopt;
  }

 protected:
  virtual std::optional<Payload> TryGetPayload(const std::string& reference) const = 0;

 private:
  T* Load(AddressableSettingEntry& entry) {
    if (!entry.Setting) {
      entry.Setting = engine::AssetStore::Main().Load<SettingObject>(entry.Reference);
      if (entry.Setting) entry.Setting->Initialize(entry.Reference, *m_Context);
    }
    return dynamic_cast<T*>(entry.Setting.get());
  }
  AddressableSettingEntry* Find(const engine::Guid& guid) {
    const auto found = std::ranges::find_if(m_Entries, [&](const AddressableSettingEntry& entry) {
      return engine::Guid::ParseShort(entry.ShortGuid) == guid;
    });
    return found == m_Entries.end() ? nullptr : &*found;
  }

  std::vector<AddressableSettingEntry> m_Entries;
  engine::Ref<SettingContext> m_Context;
};

}  // namespace velmora
