#include "framework/visuals/layout/CanvasScalerCustom.h"

#include "engine/canvas/Display.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(CanvasScalerCustom) {
  fields.Add("ShiftYTop", m_ShiftYTop);
  fields.Add("ShiftYBottom", m_ShiftYBottom);
  fields.Add("MaximumAspectRatio", m_MaximumAspectRatio);
  fields.Add("MinimumAspectRatio", m_MinimumAspectRatio);
}

void CanvasScalerCustom::OnAwake() { GetNode().FillParent(); }

bool CanvasScalerCustom::Arrange(bool isForced) {
  engine::Node& node = GetNode();
  const Vec2 screen = engine::MainDisplay().Size(), canvas = node.GetParent()->GetSize();
  const engine::Rect& safe = engine::MainDisplay().SafeArea();
  Vec2 min = safe.Min() / screen * canvas + Vec2{0, m_ShiftYBottom};
  Vec2 max = (safe.Max() / screen - Vec2{1, 1}) * canvas - Vec2{0, m_ShiftYTop};
  const Vec2 size = canvas + max - min;
  const Vec2 spare = {std::max(size.x - size.y * m_MaximumAspectRatio, 0.0f),
                      std::max(size.y - size.x / m_MinimumAspectRatio, 0.0f)};
  min += spare / 2;
  max -= spare / 2;
  if (!isForced && node.GetOffsetMin() == min && node.GetOffsetMax() == max) return false;
  node.SetOffsets(min, max);
  return true;
}

ENGINE_DESCRIBE(CanvasScalerAdvanced) {
  fields.Add("_ShiftYBottom", m_ShiftYBottom);
  fields.Add("_ScrollItems", m_ScrollItems);
}
ENGINE_OPERATION(CanvasScalerAdvanced, Refresh);

void CanvasScalerAdvanced::Refresh() {
  const float scale = 1 - m_ShiftYBottom / GetNode().GetSize().y;
  for (const auto& item : m_ScrollItems) {
    if (!item) continue;
    item->SetAnchoredPosition({0, m_ShiftYBottom / 2});
    item->SetScale(scale);
  }
}

ENGINE_DESCRIBE(ScaleConstantRatio) {}

void ScaleConstantRatio::OnFrame() {
  const engine::Vec3 above = GetNode().GetParent()->GetWorldScale();
  if (above.x == 0 || above.y == 0) return;
  GetNode().SetScale({std::min(above.y / above.x, 1.0f), std::min(above.x / above.y, 1.0f), 1});
}

}  // namespace velmora
