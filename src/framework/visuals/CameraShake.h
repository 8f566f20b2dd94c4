#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Shakes its node when an event says so: ["Stage", "Shake"].
class CameraShake final : public engine::Component {
  ENGINE_TYPE(CameraShake)
 public:
  void Shake();

 private:
  float m_Strength = 8;  // units of the layout
  float m_Duration = 0.4f;
  float m_Frequency = 10;
};

}  // namespace velmora
