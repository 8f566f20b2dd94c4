#pragma once

#include "engine/data/Fields.h"
#include "engine/motion/Gradient.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace velmora {

// Lays the particles of its node's ParticleSystem out as a square field of lights that rolls like
// the sea, seen from above its near edge, which is the node's place. The effect says how a light
// looks; it bears none by itself.
class ParticleSea final : public engine::Component {
  ENGINE_TYPE(ParticleSea)
 public:
  // Lets the waves rise to these values, or lie down.
  engine::Tween DOPlay(bool start, float noise, float height, float duration);

 private:
  void OnStart() override;
  void OnAfterFrame() override;

  int seaResolution = 25;  // lights on each side
  float spacing = 60;
  float noiseScale = 0.2f;  // how quickly hills follow each other, from light to light
  float heightScale = 90;
  engine::Gradient colorGradient;   // from the valleys to the tops
  engine::Vec2 m_Eye = {700, 420};  // how far before the near edge, and how high

  float m_Drift = 0;
};

}  // namespace velmora
