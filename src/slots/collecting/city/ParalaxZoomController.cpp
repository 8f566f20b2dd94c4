/*
 * Turns one camera depth into the scale, height and visibility of each layer and into a time
 * within a clip, so the whole view follows from SetCurrentZ.
 */
#include "slots/collecting/city/ParalaxZoomController.h"

#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr float kClipDepth = 3;

}  // namespace

void ParalaxZoomController::ParalaxLayer::DescribeTo(engine::Fields& fields) {
  fields.Add("LayerRoot", LayerRoot);
  fields.Add("ZPosition", ZPosition);
  fields.Add("Scale", Scale);
  fields.Add("YShiftMultiplier", YShiftMultiplier);
}

ENGINE_DESCRIBE(ParalaxZoomController) {
  fields.Add("Animation", m_Animation);
  fields.Add("ParalaxLayers", m_ParalaxLayers);
}

void ParalaxZoomController::SetCurrentZ(float z) {
  m_CurrentZ = z;
  SetCameraPosition();
}

void ParalaxZoomController::SetCameraPosition() {
  for (const ParalaxLayer& layer : m_ParalaxLayers) {
    // A row at depth 1 has scale 1 from depth 0 and scale 2 from 0.5. At depth 1 it is hidden,
    // before the division could reach zero.
    const float distance = layer.ZPosition - m_CurrentZ;
    layer.LayerRoot->SetActive(distance > 0);
    if (distance <= 0) continue;
    if (layer.Scale) layer.LayerRoot->SetScale(1 / distance);
    if (layer.YShiftMultiplier != 0) {
      engine::SetValue(*layer.LayerRoot, engine::NodeValue::LocalY,
                       layer.YShiftMultiplier * m_CurrentZ);
    }
  }
  // Depth 1.5 is progress 0.5, the middle of the clip.
  m_Progress = m_CurrentZ / kClipDepth;
  if (m_Player.Clip() != m_Animation) m_Player.SetClip(GetNode(), m_Animation);
  m_Player.SetTime(m_Progress * m_Player.Length());
  m_Player.Pose();
}

}  // namespace velmora
