#pragma once

#include "framework/messages/Messages.h"

namespace velmora {

// Messages that concern the whole application.
struct ChannelId {
  static constexpr MessageChannel<> ON_APP_RESUME{"ON_APP_RESUME"};
  static constexpr MessageChannel<> ON_HUB_ENTER{"ON_HUB_ENTER"};
  static constexpr MessageChannel<> ON_LOADING_SCENE_DEACTIVATE{"ON_LOADING_SCENE_DEACTIVATE"};
};

}  // namespace velmora
