#include "slots/presentation/effects/FrameAnimation.h"

#include "engine/canvas/Graphic.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(FrameAnimationController) {
  fields.Add("LoopTime", m_LoopTime);
  fields.Add("Animations", m_Animations);
  fields.Add("Update", m_Update);
}

void FrameAnimationController::OnFrame() {
  if (!m_Update) return;
  m_Time += static_cast<float>(engine::GameClock().DeltaTime());
  const bool isOver = m_Time >= m_LoopTime;
  if (isOver) m_Time = 0;
  for (const auto& animation : m_Animations) {
    if (!animation) continue;
    if (isOver) animation->ResetProgress();
    animation->SetProgress(m_LoopTime > 0 ? m_Time / m_LoopTime : 0, m_LoopTime);
  }
}

namespace {

// Bears particles at moments of the loop.
class FrameParticleSystemEmission final : public FrameAnimationComponent {
  ENGINE_TYPE(FrameParticleSystemEmission)

  void OnEnabled() override {
    if (!m_ParticleSystem) m_ParticleSystem = GetNode().Find<engine::ParticleSystem>();
  }
  void SetProgress(float progress, float) override {
    for (; m_Next < m_Triggers.size() && m_Triggers[m_Next] <= progress; ++m_Next) {
      if (m_ParticleSystem) m_ParticleSystem->Emit(m_ParticleCount);
    }
  }
  void ResetProgress() override { m_Next = 0; }

  engine::Ref<engine::ParticleSystem> m_ParticleSystem;  // none: the node's own
  std::int32_t m_ParticleCount = 1;
  std::vector<float> m_Triggers;  // from 0 to 1, in order
  size_t m_Next = 0;
};
ENGINE_DESCRIBE(FrameParticleSystemEmission) {
  fields.Add("ParticleSystem", m_ParticleSystem);
  fields.Add("ParticleCount", m_ParticleCount);
  fields.Add("Triggers", m_Triggers);
}

// Tells a shader how far the loop is, as its input "_Progress".
class FrameShaderAnimation final : public FrameAnimationComponent {
  ENGINE_TYPE(FrameShaderAnimation)

  void OnAwake() override {
    if (!m_Image || !m_Image->GetMaterial()) return;
    m_Material = m_Image->GetMaterial()->Copy();  // others share the original
    m_Image->SetMaterial(m_Material);
  }
  void SetProgress(float progress, float) override {
    if (m_Material) m_Material->Set("_Progress", progress);
  }

  engine::Ref<engine::Graphic> m_Image;
  std::shared_ptr<engine::Material> m_Material;
};
ENGINE_DESCRIBE(FrameShaderAnimation) { fields.Add("Image", m_Image); }

// Leads a node along a closed path of others, once a loop.
class ParticleTransform final : public FrameAnimationComponent {
  ENGINE_TYPE(ParticleTransform)

  void SetProgress(float progress, float) override {
    const size_t count = m_Waypoints.size();
    if (!m_ParticlesTarget || count < 2) return;
    const float place = progress * static_cast<float>(count);
    const size_t from = static_cast<size_t>(place) % count;
    const auto& a = m_Waypoints[from];
    const auto& b = m_Waypoints[(from + 1) % count];
    if (!a || !b) return;
    m_ParticlesTarget->SetWorldPosition(
        Lerp(a->GetWorldPosition(), b->GetWorldPosition(), place - std::floor(place)));
  }

  engine::Ref<engine::Node> m_ParticlesTarget;
  std::vector<engine::Ref<engine::Node>> m_Waypoints;
};
ENGINE_DESCRIBE(ParticleTransform) {
  fields.Add("ParticlesTarget", m_ParticlesTarget);
  fields.Add("Waypoints", m_Waypoints);
}

}  // namespace
}  // namespace velmora
