#pragma once

#include "framework/scenes/BaseScene.h"

namespace velmora {

// The scene in which the program starts. It holds the application and nothing to see.
class InitScene final : public BaseScene {
  ENGINE_TYPE(InitScene)
};

}  // namespace velmora
