#pragma once

#include "engine/canvas/Image.h"

namespace velmora {

// A picture that spreads from its middle in a circle with an edge of light. Unlike one that fades
// in it hides what lies below, so that not both have to be drawn in full.
class GrowingSky final : public engine::Image {
  ENGINE_TYPE(GrowingSky)

  void Draw(engine::DrawList& list, const engine::CanvasState& state) override;
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;

  float m_Spread = 1;  // 0: nothing yet; 1: all of it
  engine::Mesh m_Edge;
};

}  // namespace velmora
