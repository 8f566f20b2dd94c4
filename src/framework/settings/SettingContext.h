#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/services/ServiceType.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

class BaseSettingsCollection;

// Which variants of the settings are loaded. Id is the place of the name among the groups, -1 when
// it is not listed.
struct VariantGroup {
  int id = -1;
  std::string name;
};

// Somebody looked a setting up by an empty id.
class InvalidSettingIdException : public std::invalid_argument {
 public:
  explicit InvalidSettingIdException(const std::string& type)
      : std::invalid_argument("Invalid setting id for type " + type) {}
};

// All loaded settings, found by class or interface, and by id among those. Where several fit, the
// first that was filed is found: a collection files its children after their own.
class SettingContext final : public engine::Object {
 public:
  explicit SettingContext(std::optional<VariantGroup> activeVariantGroup)
      : m_ActiveVariantGroup(std::move(activeVariantGroup)) {}

  const std::optional<VariantGroup>& ActiveVariantGroup() const { return m_ActiveVariantGroup; }

  void Register(SettingObject& setting, BaseSettingsCollection* parent);
  void UnRegister(SettingObject& setting);

  template <typename T>
  engine::Ref<T> Get() {
    const auto& found = FindAll(ServiceType::Of<T>());
    return found.empty() ? engine::Ref<T>() : As<T>(found.front());
  }
  // Throws InvalidSettingIdException for the empty id, unless there are no such settings at all.
  template <typename T>
  engine::Ref<T> Get(const engine::Guid& guid) {
    if (guid.IsEmpty() && Get<T>()) throw InvalidSettingIdException(engine::ClassName<T>());
    const Entry* entry = Find(guid);
    void* setting = entry ? ServiceType::Of<T>().Cast(*entry->setting) : nullptr;
    return setting ? As<T>(Loaded({entry->setting, setting})) : engine::Ref<T>();
  }
  template <typename T>
  std::vector<engine::Ref<T>> GetAll() {
    std::vector<engine::Ref<T>> settings;
    for (const Found& found : FindAll(ServiceType::Of<T>())) settings.push_back(As<T>(found));
    return settings;
  }
  // The collection that filed the setting; null for one that stands outside the tree.
  BaseSettingsCollection* GetParent(const SettingObject& setting) const;

 private:
  struct Entry {
    SettingObject* setting;
    BaseSettingsCollection* parent;
  };
  struct Found {
    SettingObject* setting;
    void* value;
  };
  template <typename T>
  static engine::Ref<T> As(const Found& found) {
    return engine::Ref<T>(static_cast<T*>(found.value), *found.setting);
  }
  // With the children of a collection that waited for somebody to ask.
  Found Loaded(Found found);
  const Entry* Find(const engine::Guid& guid) const;
  const std::vector<Found>& FindAll(const ServiceType& type);

  std::optional<VariantGroup> m_ActiveVariantGroup;
  std::vector<Entry> m_Settings;
  std::vector<SettingObject*> m_Lazy;  // that have not loaded
  std::unordered_map<engine::Guid, size_t> m_Places;
  std::vector<std::optional<std::vector<Found>>> m_Answers;  // by the type's number
};

}  // namespace velmora
