#include "engine/canvas/Display.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr float kLayout = 16.0f / 9;
constexpr float kTablet = 4.0f / 3;
constexpr float kWidePhone = 2.2f;

// Makes the particles of its node larger or smaller on displays of other proportions than the
// layout's.
class UIParticleScaler final : public engine::Component {
  ENGINE_TYPE(UIParticleScaler)

  void OnStart() override {
    auto* particles = GetNode().Find<engine::ParticleSystem>();
    if (!particles) return;
    const engine::Vec2 display = engine::MainDisplay().Size();
    particles->sizeFactor *= GetScale(display.x / display.y);
  }
  float GetScale(float proportions) const {
    if (proportions > kLayout && m_AutoScale) return proportions / kLayout;
    const bool isWide = proportions > kLayout;
    const float extreme = isWide ? kWidePhone : kTablet;
    const float way = engine::Clamp01((proportions - kLayout) / (extreme - kLayout));
    return engine::Lerp(1, isWide ? m_WidePhoneScale : m_TabletScale, way);
  }

  bool m_AutoScale = true;  // on wide displays, as much as they are wider
  float m_TabletScale = 1;
  float m_WidePhoneScale = 1;
};
ENGINE_DESCRIBE(UIParticleScaler) {
  fields.Add("AutoScale", m_AutoScale);
  fields.Add("TabletScale", m_TabletScale);
  fields.Add("WidePhoneScale", m_WidePhoneScale);
}

}  // namespace
}  // namespace velmora
