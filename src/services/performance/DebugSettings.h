#pragma once

#include "engine/data/AssetReference.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// What testers and developers see besides the game.
class DebugSettings final : public SettingObject {
  ENGINE_TYPE(DebugSettings)
 public:
  engine::AssetReference DebugScreen;        // a template with an InstaCodesScreenView
  engine::AssetReference PerformanceWidget;  // a template with a PerformanceOverlay
};

}  // namespace velmora
