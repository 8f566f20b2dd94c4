#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Keeps the children of its node in the order of their height on the screen, so that who stands
// nearer hides who stands behind.
class DepthOrder final : public engine::Component {
  ENGINE_TYPE(DepthOrder)

  void OnAfterFrame() override;
};

}  // namespace velmora
