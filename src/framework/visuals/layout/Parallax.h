#pragma once

#include "engine/canvas/ScrollView.h"

namespace velmora {

// Moves its node sideways with what scrolls before it, but slower, as if it were far away. Where an
// edge of it would come to be seen it is enlarged, or stops.
class Parallax final : public engine::Component {
  ENGINE_TYPE(Parallax)

  void OnFrame() override;

  engine::Ref<engine::ScrollView> m_Scroll;
  float m_Speed = 0.2f;  // as a part of the other's
};

}  // namespace velmora
