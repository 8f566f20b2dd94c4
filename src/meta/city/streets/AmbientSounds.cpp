#include "meta/city/streets/AmbientSounds.h"

namespace velmora {

ENGINE_DESCRIBE(AmbientSounds) {
  fields.Add("Sounds", m_Sounds);
  fields.Add("Seconds", m_Seconds);
}

void AmbientSounds::OnUpdate(float time, bool isTopScreen) {
  m_Wait -= time;
  if (m_Wait > 0 || !isTopScreen || m_Sounds.empty()) return;
  m_Wait = m_Random.Range(m_Seconds.x, m_Seconds.y);
  m_Sounds[m_Random.Range(0, int(m_Sounds.size()))].PlayOnMainController();
}

}  // namespace velmora
