#include "framework/visuals/Resettables.h"

#include "engine/scene/Node.h"
#include "framework/audio/AudioActionSettings.h"
#include "framework/visuals/animators/ShinyAnimator.h"
#include "framework/visuals/material/DynamicMaterial.h"

namespace velmora {

ENGINE_DESCRIBE(ActivationReset) { fields.Add("m_Active", m_Active); }
ENGINE_DESCRIBE(DynamicMaterialReset) { fields.Add("m_Active", m_Active); }
ENGINE_DESCRIBE(ShinyAnimatorReset) { fields.Add("m_Active", m_Active); }
ENGINE_DESCRIBE(AudioActionReset) { fields.Add("m_AudioAction", m_AudioAction); }
ENGINE_DESCRIBE(VeylEventReset) { fields.Add("m_ResetEvent", m_ResetEvent.GetStoredCalls()); }
ENGINE_DESCRIBE(RotationReset) { fields.Add("EulerRotation", EulerRotation); }
ENGINE_DESCRIBE(ScaleReset) { fields.Add("Scale", Scale); }

void ActivationReset::ResetComponent() { GetNode().SetActive(m_Active); }

void DynamicMaterialReset::ResetComponent() {
  if (auto* material = GetNode().Find<DynamicMaterial>()) material->SetEnabled(m_Active);
}

void ShinyAnimatorReset::ResetComponent() {
  if (auto* animator = GetNode().Find<ShinyAnimator>()) animator->SetEnabled(m_Active);
}

void AudioActionReset::ResetComponent() {
  if (!m_AudioAction.IsValid()) return;
  if (const auto settings = m_AudioAction.GetSettings()) settings->ResetState();
}

void RotationReset::ResetComponent() {
  GetNode().SetWorldRotation(engine::Quat::FromEuler(EulerRotation));
}

void ScaleReset::ResetComponent() { GetNode().SetScale(Scale); }

}  // namespace velmora
