#pragma once

#include "framework/messages/Messages.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

struct FloodingSymbolFeatureGameChannelId {
  // A symbol floods from now on. Who has the game's context hears its OnFeatureSymbolActivation.
  static constexpr MessageChannel<SlotSymbolSettingId> FEATURE_GAME_SYMBOL_ACTIVATION{
      "FEATURE_GAME_SYMBOL_ACTIVATION"};
};

}  // namespace velmora
