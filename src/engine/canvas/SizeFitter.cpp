#include "engine/canvas/SizeFitter.h"

#include "engine/canvas/LayoutContent.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(SizeFitter) {
  fields.Add("Width", m_Width);
  fields.Add("Height", m_Height);
}

bool SizeFitter::Arrange(bool isForced) {
  const Vec2 before = GetNode().GetSize();
  const Vec2 wanted = PreferredSize(GetNode(), m_Width ? kAnyWidth : before.x);
  GetNode().SetSize(Limit({m_Width ? wanted.x : before.x, m_Height ? wanted.y : before.y}));
  return GetNode().GetSize() != before;
}

}  // namespace engine
