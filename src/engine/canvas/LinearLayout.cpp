#include "engine/canvas/LinearLayout.h"

#include <algorithm>

#include "engine/canvas/LayoutItem.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

// The same code serves both directions: "along" the row and "across" it.
struct Axes {
  float Vec2::* along;
  float Vec2::* across;
};
constexpr Axes kHorizontal = {&Vec2::x, &Vec2::y};
constexpr Axes kVertical = {&Vec2::y, &Vec2::x};

float ShareOf(const Node& item) {
  const auto* wish = item.Find<LayoutItem>();
  return wish ? wish->GetShare() : 1;
}

}  // namespace

ENGINE_DESCRIBE(LinearLayout) {
  LayoutGroup::DescribeTo(fields);
  fields.Add("Spacing", m_Spacing);
  fields.Add("ItemWidth", m_ItemWidth);
  fields.Add("ItemHeight", m_ItemHeight);
  fields.Add("IsReversed", m_IsReversed);
}
ENGINE_DESCRIBE(HorizontalLayout) { LinearLayout::DescribeTo(fields); }
ENGINE_DESCRIBE(VerticalLayout) { LinearLayout::DescribeTo(fields); }

Vec2 LinearLayout::WantedSize(const Node& item, float width) const {
  const Vec2 size = item.GetSize();
  if (m_ItemWidth == ItemSize::Keep && m_ItemHeight == ItemSize::Keep) return size;
  const float room = m_ItemWidth == ItemSize::Keep ? size.x : width;
  const Vec2 wanted = PreferredSize(item, room);
  return {m_ItemWidth == ItemSize::Keep ? size.x : wanted.x,
          m_ItemHeight == ItemSize::Keep ? size.y : wanted.y};
}

Vec2 LinearLayout::GetPreferredSize(float width) const {
  const Axes axes = m_IsVertical ? kVertical : kHorizontal;
  const Vec2 around = {GetPadding().Width(), GetPadding().Height()};
  Vec2 size;
  const std::vector<Node*>& items = GetItems();
  for (const Node* item : items) {
    const Vec2 wanted = WantedSize(*item, width - around.x);
    size.*axes.along += wanted.*axes.along;
    size.*axes.across = std::max(size.*axes.across, wanted.*axes.across);
  }
  if (!items.empty()) size.*axes.along += m_Spacing * float(items.size() - 1);
  return size + around;
}

void LinearLayout::PlaceItems() {
  const Axes axes = m_IsVertical ? kVertical : kHorizontal;
  const ItemSize sizeAlong = m_IsVertical ? m_ItemHeight : m_ItemWidth;
  const ItemSize sizeAcross = m_IsVertical ? m_ItemWidth : m_ItemHeight;
  const Vec2 room = GetRoom();
  const std::vector<Node*>& items = GetItems();
  if (items.empty()) return;

  float used = m_Spacing * float(items.size() - 1);
  float shares = 0;
  for (const Node* item : items) {
    used += WantedSize(*item, room.x).*axes.along;
    shares += ShareOf(*item);
  }
  float left = 0;
  if (sizeAlong == ItemSize::Stretch && shares > 0) {
    left = (room.*axes.along - used) / shares;
    used = room.*axes.along;
  }

  float along = 0;
  for (size_t i = 0; i < items.size(); ++i) {
    Node& item = *items[m_IsReversed ? items.size() - 1 - i : i];
    Vec2 size = WantedSize(item, room.x);
    size.*axes.along = std::max(size.*axes.along + left * ShareOf(item), 0.0f);
    if (sizeAcross == ItemSize::Stretch) size.*axes.across = room.*axes.across;
    Vec2 block = size;
    block.*axes.along = used;
    Vec2 corner = AlignedCorner(block);
    corner.*axes.along += along;
    Place(item, corner, size);
    along += size.*axes.along + m_Spacing;
  }
}

}  // namespace engine
