#include "framework/visuals/ParticleSea.h"

#include "engine/math/PerlinNoise.h"
#include "engine/motion/ValueTween.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::ParticleSystem;

ENGINE_DESCRIBE(ParticleSea) {
  fields.Add("seaResolution", seaResolution);
  fields.Add("spacing", spacing);
  fields.Add("noiseScale", noiseScale);
  fields.Add("heightScale", heightScale);
  fields.Add("colorGradient", colorGradient);
  fields.Add("m_Eye", m_Eye);
}

void ParticleSea::OnStart() {
  if (auto* system = GetNode().Find<ParticleSystem>()) {
    system->settings.maximum = seaResolution * seaResolution;
  }
}

void ParticleSea::OnAfterFrame() {
  auto* system = GetNode().Find<ParticleSystem>();
  if (!system) return;
  constexpr float kDriftSpeed = 0.6f;
  m_Drift += kDriftSpeed * engine::GameClock().DeltaTime();
  auto& lights = system->GetParticles();
  // Switched off for a while, the system has forgotten them.
  system->Emit(seaResolution * seaResolution - int(lights.size()));
  const float middle = float(seaResolution - 1) / 2;
  size_t next = 0;
  for (int row = seaResolution - 1; row >= 0; --row) {
    const float nearness = m_Eye.x / (m_Eye.x + float(row) * spacing);
    for (int column = 0; column < seaResolution; ++column) {
      const float height = engine::PerlinNoise(noiseScale * float(column) + m_Drift,
                                               noiseScale * float(row) + m_Drift);
      ParticleSystem::Particle& light = lights[next++];
      light.position = {(float(column) - middle) * spacing * nearness,
                        m_Eye.y + (height * heightScale - m_Eye.y) * nearness};
      light.scale = nearness;
      light.color = colorGradient.At(height);
      light.age = 0;  // they live as long as the sea
    }
  }
}

engine::Tween ParticleSea::DOPlay(bool start, float noise, float height, float duration) {
  const engine::TweenSettings settings = {duration};
  TweenValue(*this, heightScale, start ? height : 0, settings,
             [this](float value) { heightScale = value; });
  return TweenValue(*this, noiseScale, start ? noise : 0, settings,
                    [this](float value) { noiseScale = value; });
}

}  // namespace velmora
