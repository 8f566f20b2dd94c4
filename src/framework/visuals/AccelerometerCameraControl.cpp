#include "framework/visuals/AccelerometerCameraControl.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/Node.h"
#include "platform/IAccelerometer.h"

namespace velmora {

ENGINE_DESCRIBE(AccelerometerCameraControl) {
  fields.Add("m_MinRotationX", m_X.min);
  fields.Add("m_DefaultRotationX", m_X.normal);
  fields.Add("m_MaxRotationX", m_X.max);
  fields.Add("m_MinRotationY", m_Y.min);
  fields.Add("m_DefaultRotationY", m_Y.normal);
  fields.Add("m_MaxRotationY", m_Y.max);
  fields.Add("m_Smoothing", m_Smoothing);
  fields.Add("m_TiltThresholdDegrees", m_TiltThresholdDegrees);
  fields.Add("m_EnableX", m_EnableX);
  fields.Add("m_EnableY", m_EnableY);
  fields.Add("m_EnableZWrite", m_EnableZWrite);
  fields.Add("m_CalibrationAnglesDegrees", m_CalibrationAnglesDegrees);
}

void AccelerometerCameraControl::OnStart() {
  m_X.smooth = m_X.normal;
  m_Y.smooth = m_Y.normal;
}

void AccelerometerCameraControl::Follow(Axis& axis, float tilt) const {
  const float target = std::clamp(tilt + axis.normal, axis.min, axis.max);
  if (std::abs(target - axis.smooth) <= m_TiltThresholdDegrees) return;  // a hand is never still
  axis.smooth = engine::Lerp(axis.smooth, target, engine::Clamp01(m_Smoothing));
}

void AccelerometerCameraControl::OnFrame() {
  const engine::Vec3 a = Accelerometer()->Acceleration();
  constexpr float kDegrees = 180 / std::numbers::pi_v<float>;
  if (m_EnableX) Follow(m_X, std::atan2(a.y, -a.z) * kDegrees - m_CalibrationAnglesDegrees.x);
  if (m_EnableY) Follow(m_Y, std::atan2(a.x, -a.z) * kDegrees - m_CalibrationAnglesDegrees.y);
  const engine::Vec3 now = GetNode().GetWorldRotation().ToEuler();
  GetNode().SetWorldRotation(
      engine::Quat::FromEuler({m_EnableX ? m_X.smooth : now.x, m_EnableY ? m_Y.smooth : now.y,
                               m_EnableZWrite ? m_X.smooth : now.z}));
}

}  // namespace velmora
