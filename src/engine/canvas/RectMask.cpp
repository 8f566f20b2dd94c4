#include "engine/canvas/RectMask.h"

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(RectMask) {
  fields.Add("Padding", m_Padding);
  fields.Add("Softness", m_Softness);
}

void RectMask::Apply(CanvasState& state) const {
  const Node& node = GetNode();
  const Rect rect = node.GetRect();
  const Vec2 a = node.ToWorld(rect.Min() + Vec2(m_Padding.left, m_Padding.bottom)).XY();
  const Vec2 b = node.ToWorld(rect.Max() - Vec2(m_Padding.right, m_Padding.top)).XY();
  const Rect own = Rect::FromCorners({std::min(a.x, b.x), std::min(a.y, b.y)},
                                     {std::max(a.x, b.x), std::max(a.y, b.y)});
  state.clip.rect = Intersection(state.clip.rect, own);
  if (m_Softness != Vec2()) state.clip.softness = m_Softness * node.GetWorldScale().XY();
}

}  // namespace engine
