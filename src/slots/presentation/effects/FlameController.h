#pragma once

#include "engine/motion/Tween.h"
#include "engine/particles/ParticleSystem.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

// Lets a fire that burns already flare up and die down again.
class FlameController final : public engine::Component {
  ENGINE_TYPE(FlameController)
 public:
  void Play();

 private:
  engine::Tween Flare(engine::ParticleSystem& particles) const;

  engine::Ref<engine::ParticleSystem> m_FireAdd;
  engine::Ref<engine::ParticleSystem> m_FireAlpha;
  engine::Ref<engine::ParticleSystem> m_Glow;
  engine::Ref<engine::ParticleSystem> m_Sparks;
  AudioActionSettingsId m_FlameSound;
  float m_FlareScale = 1.5f;  // times its own size
  std::vector<engine::Tween> m_Flares;
};

}  // namespace velmora
