#include "services/performance/PerformanceGraph.h"

#include <algorithm>

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(PerformanceGraph) {
  Graphic::DescribeTo(fields);
  fields.Add("Count", m_Count);
  fields.Add("Top", m_Top);
  fields.Add("Colors", m_Colors);
}

void PerformanceGraph::Add(float value) {
  m_Values.push_back(value);
  while (int(m_Values.size()) > m_Count) m_Values.pop_front();
  Redraw();
}

void PerformanceGraph::FillMesh(engine::Mesh& mesh, const engine::Rect& rect) {
  if (m_Values.empty()) return;
  const float top = m_Top > 0 ? m_Top : *std::ranges::max_element(m_Values);
  const float width = rect.width / float(m_Count);
  float left = rect.Max().x - width * float(m_Values.size());
  for (const float value : m_Values) {
    const float height = engine::Clamp01(value / top);
    const engine::Color32 color = m_Colors.At(height);
    const engine::Rect bar = {left, rect.y, width * 0.8f, rect.height * height};
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      mesh.vertices.push_back({bar.At(corner), corner, corner, color});
    }
    mesh.AddQuadIndices();
    left += width;
  }
}

}  // namespace velmora
