#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/Insets.h"
#include "engine/data/Fields.h"

namespace engine {

// Cuts off what lies outside its node's rectangle, for drawing and for taps. The rectangle should
// not be turned.
class RectMask final : public CanvasPart {
  ENGINE_TYPE(RectMask)
 public:
  // How much further in each edge cuts.
  const Insets& GetPadding() const { return m_Padding; }
  void SetPadding(const Insets& padding) { m_Padding = padding; }

  void Apply(CanvasState& state) const override;

 private:
  Insets m_Padding;
  Vec2 m_Softness;  // how far the picture fades out inside the edges (x: left and right)
};

}  // namespace engine
