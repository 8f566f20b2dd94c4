#include "engine/canvas/LayoutItem.h"

#include "engine/canvas/LayoutContent.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(LayoutItem) {
  fields.Add("PreferredSize", m_PreferredSize);
  fields.Add("Share", m_Share);
  fields.Add("IsLeftOut", m_IsLeftOut);
}

Vec2 PreferredSize(const Node& node, float width) {
  const auto* item = node.Find<LayoutItem>();
  const Vec2 wish = item ? item->GetPreferredSize() : Vec2(-1, -1);
  if (wish.x >= 0 && wish.y >= 0) return wish;
  const float room = wish.x >= 0 ? wish.x : width;
  // Several of them, such as a frame around a text: the largest counts.
  Vec2 size = {-1, -1};
  for (const auto& component : node.GetComponents()) {
    const auto* content = dynamic_cast<const ILayoutContent*>(component.get());
    if (!content || !component->IsEnabled()) continue;
    const Vec2 wanted = content->GetPreferredSize(room);
    size = {std::max(size.x, wanted.x), std::max(size.y, wanted.y)};
  }
  if (size.x < 0) size = node.GetSize();
  return {wish.x >= 0 ? wish.x : size.x, wish.y >= 0 ? wish.y : size.y};
}

}  // namespace engine
