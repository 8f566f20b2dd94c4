#pragma once

#include <map>

#include "framework/screens/ScreenLoader.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// The templates of the screens, by the names of their classes: "LevelUpScreen". Those of a class
// that has several are told by a key behind it: "SlotHighWinScreen.MegaWin".
class ScreenSettings final : public SettingObject, public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(ScreenSettings)
 public:
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

 private:
  std::map<std::string, std::string> m_Screens;
};

}  // namespace velmora
