#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Tilts its node as the player tilts the phone. Angles are in degrees.
class AccelerometerCameraControl final : public engine::Component {
  ENGINE_TYPE(AccelerometerCameraControl)

  struct Axis {
    float min, normal, max;
    float smooth = 0;
  };
  void OnStart() override;
  void OnFrame() override;
  void Follow(Axis& axis, float tilt) const;

  Axis m_X = {-10, 0, 10};
  Axis m_Y = {-20, 0, 20};
  float m_Smoothing = 0.05f;  // the part of the way that it goes each frame
  float m_TiltThresholdDegrees = 2;
  bool m_EnableX = true;
  bool m_EnableY = true;
  bool m_EnableZWrite = true;
  engine::Vec2 m_CalibrationAnglesDegrees = {-25, 0};  // at which a phone is held
};

}  // namespace velmora
