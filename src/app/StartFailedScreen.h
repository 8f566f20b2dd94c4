#pragma once

#include "engine/scene/EventList.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that the game could not start. Closing it means to try again.
class StartFailedScreen final : public AnimatedScreenView<StartFailedScreen> {
  ENGINE_TYPE(StartFailedScreen)
 public:
  void Quit();
};

}  // namespace velmora
