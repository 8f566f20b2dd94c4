#pragma once

#include "framework/games/GameHandle.h"

namespace velmora {

// The games of the lobby.
class HubGameModuleSettingsCollection final : public SettingsCollectionOf<GameModuleSetting> {
  ENGINE_TYPE(HubGameModuleSettingsCollection)
};

}  // namespace velmora
