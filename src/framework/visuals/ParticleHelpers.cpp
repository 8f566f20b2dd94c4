#include "framework/visuals/ParticleHelpers.h"

#include "engine/scene/EventList.h"

namespace velmora {

ENGINE_DESCRIBE(ParticlesCleaner) {
  fields.Add("m_ClearOnEnable", m_ClearOnEnable);
  fields.Add("m_ParticleSystems", m_ParticleSystems);
}
ENGINE_OPERATION(ParticlesCleaner, ResetParticles);

void ParticlesCleaner::OnEnabled() {
  if (m_ClearOnEnable) ResetParticles();
}

void ParticlesCleaner::ResetParticles() {
  for (const auto& particles : m_ParticleSystems) {
    if (particles) particles->Clear();
  }
}

ENGINE_DESCRIBE(ParticleSystemDelaySetter) {
  fields.Add("m_ParticleSystems", m_ParticleSystems);
  fields.Add("m_Step", m_Step);
}
ENGINE_OPERATION(ParticleSystemDelaySetter, SetSteppedDelay);

void ParticleSystemDelaySetter::SetSteppedDelay() {
  for (size_t i = 0; i < m_ParticleSystems.size(); ++i) {
    if (m_ParticleSystems[i]) m_ParticleSystems[i]->settings.startDelay = m_Step * float(i);
  }
}

}  // namespace velmora
