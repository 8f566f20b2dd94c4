#include "framework/visuals/animators/ShinyAnimator.h"

#include "engine/scene/Node.h"
#include "framework/visuals/material/DynamicMaterial.h"

namespace velmora {

ENGINE_DESCRIBE(ShinyAnimator) {
  TimeAnimatorEngine::DescribeTo(fields);
  fields.Add("_ShinyType", m_ShinyType);
  fields.Add("CustomDirection", CustomDirection);
  fields.Add("ShinyMove", ShinyMove);
  fields.Add("ShinyColor", ShinyColor);
  fields.Add("Settings", Settings);
}

void ShinySettings::DescribeTo(engine::Fields& fields) {
  fields.Add("LightSize", LightSize);
  fields.Add("LightOnly", LightOnly);
  fields.Add("LightBump", LightBump);
  fields.Add("Intensity", Intensity);
}

// How far along the light's way a point is: by its x and y, by its distance from the middle, and
// where the way begins.
engine::Vec4 ShinyAnimator::Direction() const {
  switch (m_ShinyType) {
    case ShinyType::CLASSIC:
      return {0.7f, -0.3f, 0, 0.3f};
    case ShinyType::LEFT:
      return {1, 0, 0, 0};
    case ShinyType::TOP:
      return {0, -1, 0, 1};
    case ShinyType::CENTER:
      return {0, 0, 1, 0};
    case ShinyType::CUSTOM:
      return {CustomDirection.x, CustomDirection.y, 0, 0};
  }
  return {};
}

void ShinyAnimator::UpdateProgress(float progress, bool turnOff) {
  auto* styled = GetNode().Find<DynamicMaterial>();
  if (!styled) return;
  styled->SetShiny(!turnOff);
  const auto& material = styled->GetMaterial();
  if (turnOff || !material) return;
  material->Set("_ShinyDirection", Direction());
  material->Set("_LightSize", Settings.LightSize);
  material->Set("_OnlyLight", Settings.LightOnly);
  material->Set("_LightBump", Settings.LightBump);
  material->Set("_Intensity", Settings.Intensity);
  material->Set("_ColorShiny", ShinyColor.At(progress));
  material->Set("_Distortion", engine::Lerp(ShinyMove.x, ShinyMove.y, engine::Clamp01(progress)));
}

}  // namespace velmora
