#pragma once

#include "framework/screens/ScreenView.h"

namespace velmora {

// The lowest screen of a loading scene. It lets the scene be seen, and tells those who ask for the
// top screen that the game is loading.
class LoadingBlankScreen final : public ScreenView<LoadingBlankScreen> {
  ENGINE_TYPE(LoadingBlankScreen)
};

}  // namespace velmora
