#pragma once

#include "engine/scene/EventList.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Asks whether to leave the game.
class SlotExitScreen final : public AnimatedScreenView<SlotExitScreen> {
  ENGINE_TYPE(SlotExitScreen)
 public:
  void ExitApplication();
};

}  // namespace velmora
