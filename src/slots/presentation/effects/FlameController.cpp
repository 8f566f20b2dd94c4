#include "slots/presentation/effects/FlameController.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(FlameController) {
  fields.Add("m_FireAdd", m_FireAdd);
  fields.Add("m_FireAlpha", m_FireAlpha);
  fields.Add("m_Glow", m_Glow);
  fields.Add("m_Sparks", m_Sparks);
  fields.Add("m_FlameSound", m_FlameSound);
  fields.Add("m_FlareScale", m_FlareScale);
}
ENGINE_OPERATION(FlameController, Play);

void FlameController::Play() {
  m_FlameSound.PlayOnMainController();
  // Each flare begins at the fire's own size.
  for (const engine::Tween& flare : std::exchange(m_Flares, {})) flare.Complete();
  for (const auto& particles : {m_FireAdd, m_FireAlpha, m_Glow, m_Sparks}) {
    if (particles) m_Flares.push_back(Flare(*particles));
  }
}

engine::Tween FlameController::Flare(engine::ParticleSystem& particles) const {
  engine::Node& node = particles.GetNode();
  const float scale = node.GetScale().x;
  const auto hurry = [&](float from, float to, float seconds) {
    return engine::TweenValue(particles, from, to, {seconds},
                              [&particles](float speed) { particles.simulationSpeed = speed; });
  };
  engine::Sequence flare(particles);
  return flare.Wait(0.3f)
      .Chain(engine::TweenScale(node, scale * m_FlareScale, {1.5f}))
      .Group(hurry(1, 3, 1.5f))
      .Wait(0.5f)
      .Chain(engine::TweenScale(node, scale, {1.5f}))
      .Group(hurry(3, 1, 0.3f));
}

}  // namespace velmora
