#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "economy/CurrencySettings.h"

// Choices of presentation that data can change: a widget asks for one by its key.
namespace velmora {

class PrefsSetting : public engine::Object {
 public:
  void DescribeTo(engine::Fields& fields);

  bool Enabled = true;
  std::string Key;
};

template <typename T>
class PrefsSettingOf : public PrefsSetting {
 public:
  void DescribeTo(engine::Fields& fields) {
    PrefsSetting::DescribeTo(fields);
    fields.Add("Value", Value);
  }

  T Value{};
};

class BoolTypePrefsSetting final : public PrefsSettingOf<bool> {
  ENGINE_TYPE(BoolTypePrefsSetting)
};

class CurrencyFormatTypePrefsSetting final : public PrefsSettingOf<CurrencyFormatType> {
  ENGINE_TYPE(CurrencyFormatTypePrefsSetting)
};

class PrefsSettings final : public SettingObject {
  ENGINE_TYPE(PrefsSettings)
 public:
  // The default when there is no enabled entry of that key and type.
  template <typename T>
  T Get(std::string_view key, T defaultValue) const {
    const auto* setting = dynamic_cast<const PrefsSettingOf<T>*>(GetSettings(key));
    return setting ? setting->Value : defaultValue;
  }
  // Null when there is no enabled entry of that key; of several the first.
  const PrefsSetting* GetSettings(std::string_view key) const;

 private:
  void OnLoaded() override;

  std::vector<std::shared_ptr<PrefsSetting>> m_Settings;
};

}  // namespace velmora
