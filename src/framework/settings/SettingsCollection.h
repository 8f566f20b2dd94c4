#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/data/EnumNames.h"
#include "engine/object/Ref.h"
#include "framework/settings/SettingContext.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// Names a child of a collection.
struct SettingKey {
  std::string N;
  void DescribeTo(engine::Fields& fields) { fields.Add("N", N); }
};

// For a collection that loads its children only when somebody gets it from the context.
class ILazyLoadedSetting {
 public:
  virtual ~ILazyLoadedSetting() = default;
  // Whether this call did it: hand on BaseSettingsCollection::Load.
  virtual bool Load() = 0;
};

// A setting that holds others: assets below its own path. The child "Coins" of Settings/Shop is
// Settings/Shop/Coins; with the variant group B active it is Settings/Shop/Coins[B], if that
// exists.
class BaseSettingsCollection : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields);

  void Initialize(const std::string& path, SettingContext& settingContext) override;
  bool Load();
  void OnLoaded() override;
  void DeInitialize() override;

  const std::vector<std::shared_ptr<SettingObject>>& GetChildren() const { return m_Children; }
  // Whether all children that the asset lists are there.
  bool IsComplete() const { return m_Children.size() >= m_Keys.size(); }
  // Null, and an error in the log, when there is none.
  SettingObject* GetChild(const engine::Guid& guid) const;
  // Also below the children.
  SettingObject* GetSubChild(const engine::Guid& guid) const;

 protected:
  // Loads the children.
  virtual void OnInitialize() = 0;

  // The child of that name; throws when it is missing.
  template <typename T>
  engine::Ref<T> ConstructSettings(const std::string& settingName) {
    const auto setting = std::dynamic_pointer_cast<T>(LoadSetting(settingName));
    if (!setting) throw std::invalid_argument("Not able to construct setting " + settingName);
    AddChild(setting, settingName);
    return setting;
  }
  // The children that the asset lists, as far as they are of that type. One that is missing, or
  // that misses a part of its own, is left out and logged.
  void CreateSettingsCollection(const ServiceType& type);

 private:
  std::shared_ptr<SettingObject> LoadSetting(const std::string& settingName) const;
  void AddChild(std::shared_ptr<SettingObject> setting, const std::string& settingName);
  void RemoveChild(std::shared_ptr<SettingObject> setting);

  std::vector<SettingKey> m_Keys;
  std::vector<std::shared_ptr<SettingObject>> m_Children;
  engine::Ref<SettingContext> m_SettingContext;
  bool m_Initialized = false;
};

// Children of different types, each made by name in OnInitialize.
class SettingsCollection : public BaseSettingsCollection {};

// Children of one type, named by the asset.
template <typename T>
class SettingsCollectionOf : public BaseSettingsCollection {
 public:
  size_t Count() const { return GetChildren().size(); }
  T& operator[](size_t index) const { return dynamic_cast<T&>(*GetChildren().at(index)); }
  T* GetChild(const engine::Guid& guid) const {
    return dynamic_cast<T*>(BaseSettingsCollection::GetChild(guid));
  }
  std::vector<T*> GetAll() const {
    std::vector<T*> settings;
    for (const auto& child : GetChildren()) settings.push_back(dynamic_cast<T*>(child.get()));
    return settings;
  }

 protected:
  void OnInitialize() override { CreateSettingsCollection(ServiceType::Of<T>()); }
};

// One child for each value of an enum class, named like it.
template <typename E, typename T>
class EnumSettingsCollection : public SettingsCollectionOf<T> {
 public:
  using SettingsCollectionOf<T>::GetChild;
  // Null when there is none for that value.
  T* GetChild(E value) const {
    for (T* setting : this->GetAll()) {
      if (GetEnum(*setting) == value) return setting;
    }
    return nullptr;
  }
  // Throws when the setting is named like no value.
  static E GetEnum(const T& setting) {
    if (const auto value = engine::EnumFromName<E>(setting.GetName())) return *value;
    throw std::invalid_argument(setting.GetName() + " is no " + engine::ClassName<E>());
  }

 protected:
  void OnInitialize() override {
    SettingsCollectionOf<T>::OnInitialize();
    for (const T* setting : this->GetAll()) GetEnum(*setting);
  }
};

}  // namespace velmora
