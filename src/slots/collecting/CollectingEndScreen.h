#pragma once

#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct CollectingEndScreenConfig {
  WinRecord Win;
};

// Tells what the game of a full meter has won.
class CollectingEndScreen final
    : public WinPopupScreenView<CollectingEndScreen, CollectingEndScreenConfig> {
  ENGINE_TYPE(CollectingEndScreen)
};

}  // namespace velmora
