#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace velmora {

// For what looks in from the right edge of the screen: shrinks it about its pivot where the screen
// is too narrow for it.
class ScreenSideFitter final : public engine::LayoutPart {
  ENGINE_TYPE(ScreenSideFitter)
 public:
  bool Arrange(bool isForced) override;

 private:
  float m_Width = 400;  // that it takes on the right of its pivot
  float m_Scale = 1;
};

}  // namespace velmora
