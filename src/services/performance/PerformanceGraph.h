#pragma once

#include <deque>

#include "engine/canvas/Graphic.h"
#include "engine/motion/Gradient.h"

namespace velmora {

// The last values of something as bars, the newest at the right.
class PerformanceGraph final : public engine::Graphic {
  ENGINE_TYPE(PerformanceGraph)
 public:
  void Add(float value);

 private:
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;

  std::deque<float> m_Values;
  int m_Count = 120;
  float m_Top = 0;            // the value of a full bar; 0: the highest so far
  engine::Gradient m_Colors;  // by height, 0 to 1
};

}  // namespace velmora
