#pragma once

#include "engine/log/Log.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

// A reference to a setting, as settings and the player's data hold it: {"I": id} in JSON, or just
// the id as a text. It finds the setting when it is first used.
//
//   SettingsID<SceneSetting> m_LoadingScene;
//   if (m_LoadingScene.IsValid()) Load(m_LoadingScene->SceneName);
template <typename T>
class SettingsID {
 public:
  SettingsID() = default;
  explicit SettingsID(const engine::Guid& guid) { SetGuid(guid); }
  // Names a setting that may not be part of the loaded tree yet.
  SettingsID(T& setting) : SettingsID(setting.GetGuid()) {
    m_Cached = &setting;
    m_Generation = BaseSettingsManager::Generation();
  }

  void SetGuid(const engine::Guid& guid) {
    m_Guid = guid;
    m_ShortGuid = guid.ToShortText();
    m_Cached = nullptr;
  }
  const engine::Guid& GetID() const { return m_Guid; }

  // Whether it names a setting that exists.
  bool IsValid() const { return !m_Guid.IsEmpty() && GetSettings(); }

  // Null when there is no such setting, which is logged; silently null when the id is empty.
  T* GetSettings() const {
    if (m_Guid.IsEmpty()) return nullptr;
    if (!m_Cached || m_Generation != BaseSettingsManager::Generation()) {
      m_Cached = BaseSettingsManager::Get<T>(m_Guid).Get();
      m_Generation = BaseSettingsManager::Generation();
      if (!m_Cached) {
        engine::LogError("Missing SettingsID {} of type {}", m_Guid.ToText(),
                         engine::ClassName<T>());
      }
    }
    return m_Cached;
  }
  T* operator->() const {
    if (T* setting = GetSettings()) return setting;
    throw InvalidSettingIdException(engine::ClassName<T>());
  }

  // The setting's name, or the class name where there is none.
  std::string ToText() const {
    const T* setting = GetSettings();
    return setting ? setting->GetName() : engine::ClassName<T>();
  }

  friend bool operator==(const SettingsID& a, const SettingsID& b) { return a.m_Guid == b.m_Guid; }

  void DescribeTo(engine::Fields& fields) { fields.Add("I", m_ShortGuid); }
  void OnRead() {
    m_Cached = nullptr;
    m_Guid = {};
    if (m_ShortGuid.empty()) return;
    const auto guid = engine::Guid::ParseShort(m_ShortGuid);
    if (!guid) throw std::invalid_argument(WhyNoSettingId(m_ShortGuid));
    m_Guid = *guid;
  }
  static std::optional<SettingsID> Parse(std::string_view text) {
    if (text.empty()) return SettingsID();
    const auto guid = engine::Guid::ParseShort(text);
    if (!guid) throw std::invalid_argument(WhyNoSettingId(text));
    return SettingsID(*guid);
  }

 private:
  std::string m_ShortGuid;
  engine::Guid m_Guid;
  mutable T* m_Cached = nullptr;
  mutable uint32_t m_Generation = 0;
};

// The same, in the form that symbols and others have in stored data: {"m_Id": {"I": id}}.
template <typename T>
class ComplexSettingId : public SettingsID<T> {
 public:
  using SettingsID<T>::SettingsID;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("m_Id", static_cast<SettingsID<T>&>(*this));
  }
  static std::optional<ComplexSettingId> Parse(std::string_view text) {
    const auto id = SettingsID<T>::Parse(text);
    return id ? std::optional(ComplexSettingId(id->GetID())) : std::nullopt;
  }
};

}  // namespace velmora

template <typename T>
struct std::hash<velmora::SettingsID<T>> {
  size_t operator()(const velmora::SettingsID<T>& id) const { return id.GetID().Hash(); }
};
