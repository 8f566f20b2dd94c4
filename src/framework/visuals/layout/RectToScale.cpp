#include "framework/visuals/layout/RectToScale.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(RectToScale) {
  fields.Add("m_OriginalSize", m_OriginalSize);
  fields.Add("m_Update", m_Update);
}

void RectToScale::SetScale() {
  const engine::Vec2 size = GetNode().GetSize();
  GetNode().SetScale({size.x / std::max(m_OriginalSize.x, 0.001f),
                      size.y / std::max(m_OriginalSize.y, 0.001f), 1});
}

void RectToScale::OnResized() {
  if (m_Update) SetScale();
}

}  // namespace velmora
