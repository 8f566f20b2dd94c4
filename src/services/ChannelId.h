#pragma once

#include "economy/CurrencyValue.h"
#include "framework/messages/Messages.h"

namespace velmora {

// Messages that concern the whole application.
struct ChannelId {
  static constexpr MessageChannel<> ON_APP_RESUME{"ON_APP_RESUME"};
  static constexpr MessageChannel<> ON_HARDWARE_BACK_PRESSED{"ON_HARDWARE_BACK_PRESSED"};
  static constexpr MessageChannel<> ON_HUB_ENTER{"ON_HUB_ENTER"};
  static constexpr MessageChannel<> ON_LOADING_SCENE_DEACTIVATE{"ON_LOADING_SCENE_DEACTIVATE"};
  static constexpr MessageChannel<> ON_SLOT_ENTER{"ON_SLOT_ENTER"};
  static constexpr MessageChannel<> ON_SLOT_LEFT{"ON_SLOT_LEFT"};
  // What was spent for experience; the sign doesn't matter.
  static constexpr MessageChannel<CurrencyValue> SPENT_EXP_GOLD{"SPENT_EXP_GOLD"};
};

}  // namespace velmora
