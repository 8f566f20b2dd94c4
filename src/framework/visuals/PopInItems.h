#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace velmora {

// When its node appears, what is on it pops up one after another, such as the cards of a shop.
class PopInItems final : public engine::Component {
  ENGINE_TYPE(PopInItems)
 public:
  static void Play(const std::vector<engine::Ref<engine::Node>>& items, float delay);

 private:
  void OnEnabled() override;

  std::vector<engine::Ref<engine::Node>> m_Items;  // none: the node's children
  float m_Delay = 0.06f;
};

}  // namespace velmora
