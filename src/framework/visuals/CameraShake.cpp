#include "framework/visuals/CameraShake.h"

#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"

namespace velmora {

ENGINE_DESCRIBE(CameraShake) {
  fields.Add("Strength", m_Strength);
  fields.Add("Duration", m_Duration);
  fields.Add("Frequency", m_Frequency);
}
ENGINE_OPERATION(CameraShake, Shake);

void CameraShake::Shake() { engine::ShakeNode(GetNode(), m_Strength, m_Duration, m_Frequency); }

}  // namespace velmora
