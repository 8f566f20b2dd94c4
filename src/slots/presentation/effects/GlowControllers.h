#pragma once

#include "engine/canvas/Graphic.h"

namespace velmora {

// Lets pictures glow with the shader "glow"; clips and tweens move the values.
class GlowController : public engine::Component {
  ENGINE_TYPE(GlowController)
 public:
  void OverrideMaterials();
  void SetMaterialsToOriginal();
  virtual void ResetColor();
  const engine::Color& GetDefaultColor() const { return m_DefaultColor; }

 protected:
  void OnFrame() override;

 private:
  std::vector<engine::Ref<engine::Graphic>> m_TargetImages;
  std::shared_ptr<engine::Material> m_Material;
  bool m_SwitchMaterial = true;
  bool m_UseUniqueMaterialInstance = false;  // each picture has values of its own
  bool m_ResetMaterialOnDisable = true;
  bool m_ChangeMaskPower = false;
  float m_MaskPower = 1;
  bool m_ChangeAnimationPower = false;
  float m_AnimationPower = 0;
  float m_AlphaValue = 0;
  float m_TimeValue = 0;
  engine::Color m_DefaultColor;
  std::vector<std::shared_ptr<engine::Material>> m_OriginalMaterials;  // while they are replaced
};

// Glows while it is switched on.
class TollowayGlowController final : public GlowController {
  ENGINE_TYPE(TollowayGlowController)
 public:
  void ResetColor() override;  // also that of all DynamicMaterials below

 private:
  void OnEnabled() override { OverrideMaterials(); }
  void OnDisabled() override { SetMaterialsToOriginal(); }
};

// Glows when an event of an animation says so.
class TollowaySevenMaterialAnimator final : public GlowController {
  ENGINE_TYPE(TollowaySevenMaterialAnimator)
};

}  // namespace velmora
