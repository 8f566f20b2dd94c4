#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/LayoutItem.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(LayoutGroup) {
  fields.Add("Padding", m_Padding);
  fields.Add("Align", m_Align);
}

const std::vector<Node*>& LayoutGroup::GetItems() const {
  m_Items.clear();
  for (const auto& child : GetNode().GetChildren()) {
    if (!child->IsActive()) continue;
    const auto* item = child->Find<LayoutItem>();
    if (!item || !item->IsLeftOut()) m_Items.push_back(child.get());
  }
  return m_Items;
}

Vec2 LayoutGroup::GetRoom() const {
  return GetNode().GetSize() - Vec2(m_Padding.Width(), m_Padding.Height());
}

Vec2 LayoutGroup::AlignedCorner(Vec2 size) const {
  const Vec2 part = {float(int(m_Align) % 3) / 2, float(int(m_Align) / 3) / 2};
  return Vec2(m_Padding.left, m_Padding.top) + (GetRoom() - size) * part;
}

bool LayoutGroup::Arrange(bool isForced) {
  m_Placed.clear();
  PlaceItems();
  if (m_Placed == m_LastPlaced && !isForced) return false;
  for (const auto& [item, corner, size] : m_Placed) {
    item->SetAnchors({0, 1});
    item->SetSize(size);
    const Vec2 pivot = item->GetPivot();
    item->SetAnchoredPosition({corner.x + size.x * pivot.x, -corner.y - size.y * (1 - pivot.y)});
  }
  m_LastPlaced = m_Placed;
  return true;
}

}  // namespace engine
