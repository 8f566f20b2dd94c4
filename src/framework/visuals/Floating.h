#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Lets its node float gently about its place, so that idle screens breathe. Neighbours are out of
// step.
class Floating final : public engine::Component {
  ENGINE_TYPE(Floating)

  void OnEnabled() override;
  void OnFrame() override;

  float m_Height = 8;
  float m_Tilt = 3;     // degrees
  float m_Seconds = 4;  // up and down again
  engine::Vec2 m_Place;
  float m_Angle = 0;
  float m_Phase = 0;
};

}  // namespace velmora
