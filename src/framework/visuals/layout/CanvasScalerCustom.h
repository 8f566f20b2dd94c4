#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace velmora {

// Keeps its node, and so what hangs on its edges, to the part of the screen that nothing covers:
// no notch, no rounded corner, none of the bands that are left free. On a wider screen than that
// the node stays in the middle.
class CanvasScalerCustom final : public engine::LayoutPart {
  ENGINE_TYPE(CanvasScalerCustom)
 public:
  bool Arrange(bool isForced) override;

 private:
  float m_ShiftYTop = 0;
  float m_ShiftYBottom = 0;
  float m_MaximumAspectRatio = 2.3f;
};

}  // namespace velmora
