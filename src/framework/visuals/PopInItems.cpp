#include "framework/visuals/PopInItems.h"

#include "engine/motion/NodeTweens.h"

namespace velmora {
namespace {

constexpr float kInterval = 0.04f;
constexpr float kSeconds = 0.3f;

// It grows from its pivot, which lies where it hangs on its parent.
void CenterPivot(engine::Node& item) {
  const engine::Vec2 min = item.GetOffsetMin(), max = item.GetOffsetMax();
  item.SetPivot({0.5f, 0.5f});
  item.SetOffsets(min, max);
}

}  // namespace

ENGINE_DESCRIBE(PopInItems) {
  fields.Add("Items", m_Items);
  fields.Add("Delay", m_Delay);
}

void PopInItems::OnEnabled() {
  const auto& children = GetNode().GetChildren();
  Play(m_Items.empty() ? std::vector<engine::Ref<engine::Node>>(children.begin(), children.end())
                       : m_Items,
       m_Delay);
}

void PopInItems::Play(const std::vector<engine::Ref<engine::Node>>& items, float delay) {
  for (const auto& item : items) {
    if (!item->IsActive()) continue;
    CenterPivot(*item);
    item->SetScale(0);
    engine::TweenScale(*item, 1, {kSeconds, engine::Ease::OutBack, delay}).From(0.6f);
    delay += kInterval;
  }
}

}  // namespace velmora
