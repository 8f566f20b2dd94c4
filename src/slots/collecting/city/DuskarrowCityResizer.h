#pragma once

#include "engine/scene/Node.h"

namespace velmora {

// Widens the city where the screen is wider than its background.
class DuskarrowCityResizer final : public engine::Component {
  ENGINE_TYPE(DuskarrowCityResizer)

  void OnResized() override;

  engine::Ref<engine::Node> m_City;
  engine::Ref<engine::Node> m_Background;
  engine::Ref<engine::Node> m_Canvas;
};

}  // namespace velmora
