#include "framework/visuals/TravelingEffectWidget.h"

#include "engine/motion/NodeTweens.h"

namespace velmora {

ENGINE_DESCRIBE(TravelingEffectWidget) {
  fields.Add("ParticleSystems", m_ParticleSystems);
  fields.Add("EndPosition", m_EndPosition);
  fields.Add("Transform", m_Transform);
  fields.Add("Duration", m_Duration);
  fields.Add("DefaultDistance", m_DefaultDistance);
}

engine::Task<> TravelingEffectWidget::Animate(engine::Ref<engine::Node> start) {
  const engine::Vec3 end = m_EndPosition->GetWorldPosition();
  const float distance = Length(end - start->GetWorldPosition());
  m_Transform->SetWorldPosition(start->GetWorldPosition());
  GetNode().SetActive(true);
  m_ParticleSystems->Play();
  co_await engine::TweenWorldPosition(*m_Transform, end,
                                      {m_Duration * distance / m_DefaultDistance});
  GetNode().SetActive(false);
}

}  // namespace velmora
