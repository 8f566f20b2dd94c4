#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace engine {

// Keeps its node where nothing covers the display. Its parent is a node that fills the display,
// such as a topmost canvas.
class SafeArea final : public Component {
  ENGINE_TYPE(SafeArea)

  void OnAwake() override;
  void Fit();
};

}  // namespace engine
