#include "framework/visuals/layout/FlexGrid.h"

#include <cmath>

#include "engine/scene/Node.h"

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(FlexGrid) {
  LayoutGroup::DescribeTo(fields);
  fields.Add("Spacing", m_Spacing);
}

void FlexGrid::PlaceItems() {
  const std::vector<engine::Node*>& items = GetItems();
  if (items.empty()) return;
  const float columns = std::ceil(std::sqrt(static_cast<float>(items.size())));
  const float rows = std::ceil(static_cast<float>(items.size()) / columns);
  const Vec2 cell = (GetRoom() + m_Spacing) / Vec2(columns, rows) - m_Spacing;
  for (std::size_t i = 0; i < items.size(); ++i) {
    const auto column = static_cast<float>(i % static_cast<std::size_t>(columns));
    const auto row = static_cast<float>(i / static_cast<std::size_t>(columns));
    Place(*items[i], Vec2(column, row) * (cell + m_Spacing), cell);
  }
}

ENGINE_DESCRIBE(SmartContentSizeFitter) {
  SizeFitter::DescribeTo(fields);
  fields.Add("MinSizeAsParent", m_MinSizeAsParent);
}

Vec2 SmartContentSizeFitter::Limit(Vec2 size) const {
  const engine::Node* parent = GetNode().GetParent();
  if (!m_MinSizeAsParent || !parent) return size;
  const Vec2 least = parent->GetSize();
  return {std::max(size.x, least.x), std::max(size.y, least.y)};
}

}  // namespace velmora
