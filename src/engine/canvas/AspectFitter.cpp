#include "engine/canvas/AspectFitter.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(AspectFitter) {
  fields.Add("Mode", m_Mode);
  fields.Add("Ratio", m_Ratio);
}

bool AspectFitter::Arrange(bool isForced) {
  Node& node = GetNode();
  const Vec2 before = node.GetSize();
  const Vec2 room = node.GetParent() ? node.GetParent()->GetSize() : before;
  Vec2 size = before;
  switch (m_Mode) {
    case Mode::WidthControlsHeight:
      size.y = size.x / m_Ratio;
      break;
    case Mode::HeightControlsWidth:
      size.x = size.y * m_Ratio;
      break;
    case Mode::FitInParent:
      size.x = std::min(room.x, room.y * m_Ratio);
      break;
    case Mode::CoverParent:
      size.x = std::max(room.x, room.y * m_Ratio);
      break;
  }
  if (m_Mode == Mode::FitInParent || m_Mode == Mode::CoverParent) size.y = size.x / m_Ratio;
  node.SetSize(size);
  return node.GetSize() != before;
}

}  // namespace engine
