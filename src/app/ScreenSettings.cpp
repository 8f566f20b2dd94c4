#include "app/ScreenSettings.h"

namespace velmora {

ENGINE_DESCRIBE(ScreenSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Screens", m_Screens);
}

std::string ScreenSettings::GetScreenAsset(ScreenType type, const std::string& prefabKey) {
  const auto found =
      m_Screens.find(prefabKey.empty() ? type.Name() : type.Name() + "." + prefabKey);
  return found == m_Screens.end() ? "" : found->second;
}

}  // namespace velmora
