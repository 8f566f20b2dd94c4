#include "framework/visuals/layout/CanvasScalerCustom.h"

#include "engine/canvas/Display.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(CanvasScalerCustom) {
  fields.Add("ShiftYTop", m_ShiftYTop);
  fields.Add("ShiftYBottom", m_ShiftYBottom);
  fields.Add("MaximumAspectRatio", m_MaximumAspectRatio);
}

bool CanvasScalerCustom::Arrange(bool isForced) {
  engine::Node& node = GetNode();
  const Vec2 screen = engine::MainDisplay().Size(), canvas = node.GetParent()->GetSize();
  const engine::Rect& safe = engine::MainDisplay().SafeArea();
  Vec2 min = safe.Min() / screen * canvas + Vec2{0, m_ShiftYBottom};
  Vec2 max = (safe.Max() / screen - Vec2{1, 1}) * canvas - Vec2{0, m_ShiftYTop};
  const Vec2 size = canvas + max - min;
  const float spare = std::max(size.x - size.y * m_MaximumAspectRatio, 0.0f);
  min.x += spare / 2;
  max.x -= spare / 2;
  if (!isForced && node.GetOffsetMin() == min && node.GetOffsetMax() == max) return false;
  node.SetAnchors({0, 0}, {1, 1});
  node.SetOffsets(min, max);
  return true;
}

}  // namespace velmora
