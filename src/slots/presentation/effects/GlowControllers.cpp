#include "slots/presentation/effects/GlowControllers.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "framework/visuals/material/DynamicMaterial.h"

namespace velmora {

ENGINE_DESCRIBE(GlowController) {
  fields.Add("m_TargetImages", m_TargetImages);
  fields.Add("m_Material", m_Material);
  fields.Add("m_SwitchMaterial", m_SwitchMaterial);
  fields.Add("m_UseUniqueMaterialInstance", m_UseUniqueMaterialInstance);
  fields.Add("m_ResetMaterialOnDisable", m_ResetMaterialOnDisable);
  fields.Add("m_ChangeMaskPower", m_ChangeMaskPower);
  fields.Add("m_MaskPower", m_MaskPower);
  fields.Add("m_ChangeAnimationPower", m_ChangeAnimationPower);
  fields.Add("m_AnimationPower", m_AnimationPower);
  fields.Add("m_AlphaValue", m_AlphaValue);
  fields.Add("m_TimeValue", m_TimeValue);
  fields.Add("m_DefaultColor", m_DefaultColor);
}
ENGINE_DESCRIBE(TollowayGlowController) { GlowController::DescribeTo(fields); }
ENGINE_DESCRIBE(TollowaySevenMaterialAnimator) { GlowController::DescribeTo(fields); }

ENGINE_OPERATION(GlowController, OverrideMaterials);
ENGINE_OPERATION(GlowController, SetMaterialsToOriginal);
ENGINE_OPERATION(GlowController, ResetColor);

void GlowController::OverrideMaterials() {
  if (!m_OriginalMaterials.empty() || !(m_SwitchMaterial || m_UseUniqueMaterialInstance)) return;
  // Never the stored one itself: whoever else uses it would glow too.
  std::shared_ptr<engine::Material> own;
  for (const auto& image : m_TargetImages) {
    m_OriginalMaterials.push_back(image ? image->GetMaterial() : nullptr);
    const auto& source = m_Material ? m_Material : m_OriginalMaterials.back();
    if (!image || !source) continue;
    if (!own || m_UseUniqueMaterialInstance) own = source->Copy();
    image->SetMaterial(own);
  }
}

void GlowController::SetMaterialsToOriginal() {
  if (!m_ResetMaterialOnDisable) return;
  const auto originals = std::exchange(m_OriginalMaterials, {});
  for (size_t i = 0; i < originals.size(); ++i) {
    if (m_TargetImages[i]) m_TargetImages[i]->SetMaterial(originals[i]);
  }
}

void GlowController::OnFrame() {
  if (m_OriginalMaterials.empty()) return;
  for (const auto& image : m_TargetImages) {
    const auto material = image ? image->GetMaterial() : nullptr;
    if (!material) continue;
    material->Set("_Alpha", m_AlphaValue);
    material->Set("_TimeValue", m_TimeValue);
    if (m_ChangeMaskPower) material->Set("_MaskPower", m_MaskPower);
    if (m_ChangeAnimationPower) material->Set("_AnimationPower", m_AnimationPower);
  }
}

void GlowController::ResetColor() {
  for (const auto& image : m_TargetImages) {
    if (image) image->SetColor(m_DefaultColor);
  }
}

void TollowayGlowController::ResetColor() {
  GlowController::ResetColor();
  for (auto* material : GetNode().FindAllInChildren<DynamicMaterial>()) {
    material->SetColor(GetDefaultColor());
  }
}

}  // namespace velmora
