#pragma once

#include "engine/particles/ParticleSystem.h"

namespace velmora {

// Lets particles of an earlier time vanish when its node is switched on again.
class ParticlesCleaner final : public engine::Component {
  ENGINE_TYPE(ParticlesCleaner)
 public:
  void ResetParticles();

 private:
  void OnEnabled() override;

  bool m_ClearOnEnable = true;
  std::vector<engine::Ref<engine::ParticleSystem>> m_ParticleSystems;
};

// Lets particle systems start one after another.
class ParticleSystemDelaySetter final : public engine::Component {
  ENGINE_TYPE(ParticleSystemDelaySetter)
 public:
  void SetSteppedDelay();

 private:
  std::vector<engine::Ref<engine::ParticleSystem>> m_ParticleSystems;
  float m_Step = 0;  // seconds
};

}  // namespace velmora
