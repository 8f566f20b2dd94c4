#pragma once

#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "engine/task/Task.h"

namespace velmora {

// Particles that fly from somewhere to a fixed place, always at the same speed.
class TravelingEffectWidget final : public engine::Component {
  ENGINE_TYPE(TravelingEffectWidget)
 public:
  // Ends when they have arrived.
  engine::Task<> Animate(engine::Ref<engine::Node> start);

 private:
  engine::Ref<engine::ParticleSystem> m_ParticleSystems;
  engine::Ref<engine::Node> m_EndPosition;
  engine::Ref<engine::Node> m_Transform;  // what flies
  float m_Duration = 0.6f;                // over the default distance
  float m_DefaultDistance = 1000;         // pixels
};

}  // namespace velmora
