#include "framework/visuals/layout/Parallax.h"

#include <algorithm>

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(Parallax) {
  fields.Add("Scroll", m_Scroll);
  fields.Add("Speed", m_Speed);
}

void Parallax::OnFrame() {
  engine::Node& node = GetNode();
  const Vec2 size = node.GetSize(), display = node.GetParent()->GetSize();
  const float scale = std::max({1.0f, display.x / size.x, display.y / size.y});
  const float room = (scale * size.x - display.x) / 2;
  const float scrolled = m_Scroll->GetContent()->GetAnchoredPosition().x;
  node.SetScale(scale);
  node.SetAnchoredPosition({std::clamp(m_Speed * scrolled, -room, room), 0});
}

}  // namespace velmora
