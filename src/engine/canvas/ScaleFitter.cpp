#include "engine/canvas/ScaleFitter.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(ScaleFitter) {
  fields.Add("Margin", m_Margin);
  fields.Add("Covers", m_Covers);
  fields.Add("Most", m_Most);
}

bool ScaleFitter::Arrange(bool isForced) {
  Node& node = GetNode();
  if (!node.GetParent()) return false;
  const Vec2 room = node.GetParent()->GetSize() - Vec2{m_Margin.Width(), m_Margin.Height()};
  const Vec2 size = node.GetSize();
  const float scale = m_Covers ? std::max({room.x / size.x, room.y / size.y, 1.0f})
                               : std::min({room.x / size.x, room.y / size.y, m_Most});
  if (!isForced && scale == m_Scale) return false;
  m_Scale = scale;
  node.SetScale(scale);
  if (m_Covers) return true;
  node.SetAnchoredPosition(
      {(m_Margin.left - m_Margin.right) / 2, (m_Margin.bottom - m_Margin.top) / 2});
  return true;
}

}  // namespace engine
