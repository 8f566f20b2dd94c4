/*
 * Finds an entry by its key with a linear search that passes over disabled ones, and warns on
 * loading of enabled entries that this search doesn't reach.
 */
#include "economy/PrefsSettings.h"

#include <algorithm>

#include "engine/log/Log.h"

namespace velmora {

void PrefsSetting::DescribeTo(engine::Fields& fields) {
  fields.Add("Enabled", Enabled);
  fields.Add("Key", Key);
}

ENGINE_DESCRIBE(BoolTypePrefsSetting) { PrefsSettingOf::DescribeTo(fields); }
ENGINE_DESCRIBE(CurrencyFormatTypePrefsSetting) { PrefsSettingOf::DescribeTo(fields); }

ENGINE_DESCRIBE(PrefsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("m_Settings", m_Settings);
}

const PrefsSetting* PrefsSettings::GetSettings(std::string_view key) const {
  const auto found = std::ranges::find_if(
      m_Settings, [&](const auto& setting) { return setting->Enabled && setting->Key == key; });
  return found == m_Settings.end() ? nullptr : found->get();
}

void PrefsSettings::OnLoaded() {
  for (const auto& setting : m_Settings) {
    // With two enabled entries of one key the search returns the first, so only the second is
    // reported. It stays in the list, but Get won't fall back on it, even if its type is the one
    // asked for.
    if (setting->Enabled && GetSettings(setting->Key) != setting.get()) {
      engine::LogWarning("{}: Duplicate key: {}", Path(), setting->Key);
    }
  }
}

}  // namespace velmora
