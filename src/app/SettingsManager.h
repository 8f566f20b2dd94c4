#pragma once

#include "framework/settings/SettingsManager.h"

namespace velmora {

// The root of the game's settings: names what stands right below content/Settings.
class SettingsManager final : public BaseSettingsManager {
  ENGINE_TYPE(SettingsManager)
 private:
  void OnInitialize() override;
};

}  // namespace velmora
