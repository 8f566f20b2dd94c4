#pragma once

#include "framework/settings/SettingsCollection.h"

namespace velmora {

struct SettingOverrides;

struct SettingsGroupVariants {
  // Loads the settings as they stand, whatever group the root asset names.
  static constexpr const char* kBaseGroup = "[Base]";

  std::vector<std::string> settingGroups;
  std::string activeGroup;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("m_SettingGroups", settingGroups);
    fields.Add("m_ActiveGroup", activeGroup);
  }
};

// What services get of their context as the game's settings.
class ISettingsDataProvider {
 public:
  virtual ~ISettingsDataProvider() = default;
  virtual SettingContext& Context() = 0;
  template <typename T>
  engine::Ref<T> Get() {
    return Context().Get<T>();
  }
  template <typename T>
  std::vector<engine::Ref<T>> GetAll() {
    return Context().GetAll<T>();
  }
};

// The names of the variant groups that can be chosen.
class ISettingGroupProvider {
 public:
  virtual ~ISettingGroupProvider() = default;
  virtual const std::vector<std::string>& GetSettingsGroups() const = 0;
};

// The root of the settings: the asset "SettingsManager". LoadSetting loads the whole tree once;
// then any code finds a setting by type, by type and id, or through a SettingsID.
//
//   const auto shop = BaseSettingsManager::Get<ShopSettings>();
class BaseSettingsManager : public SettingsCollection,
                            public ISettingsDataProvider,
                            public ISettingGroupProvider {
 public:
  void DescribeTo(engine::Fields& fields);

  // With the variant group if it is one of the listed or "[Base]", else with the group that the
  // asset names. Overrides apply before the settings are checked, or they could mend nothing.
  // Throws when the tree can't be loaded; the second call returns what is loaded.
  static std::shared_ptr<BaseSettingsManager> LoadSetting(
      const std::string& groupVariant = "", const SettingOverrides* overrides = nullptr);
  static void Unload();
  static bool IsLoaded() { return s_Instance != nullptr; }
  // Changes with each LoadSetting and Unload: what remembers settings looks at it.
  static uint32_t Generation() { return s_Generation; }

  // Nothing when none is loaded.
  template <typename T>
  static engine::Ref<T> Get() {
    return s_Instance ? s_Instance->m_SettingContext->Get<T>() : engine::Ref<T>();
  }
  template <typename T>
  static engine::Ref<T> Get(const engine::Guid& guid) {
    return s_Instance ? s_Instance->m_SettingContext->Get<T>(guid) : engine::Ref<T>();
  }
  template <typename T>
  static std::vector<engine::Ref<T>> GetAll() {
    return s_Instance ? s_Instance->m_SettingContext->GetAll<T>() : std::vector<engine::Ref<T>>();
  }

  SettingContext& Context() override { return *m_SettingContext; }
  const std::vector<std::string>& GetSettingsGroups() const override {
    return m_Groups.settingGroups;
  }

 private:
  static std::shared_ptr<BaseSettingsManager> s_Instance;
  static uint32_t s_Generation;

  SettingsGroupVariants m_Groups;
  std::shared_ptr<SettingContext> m_SettingContext;
};

}  // namespace velmora
