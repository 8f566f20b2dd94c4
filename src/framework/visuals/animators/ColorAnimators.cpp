#include "framework/visuals/animators/ColorAnimators.h"

#include "engine/scene/Node.h"

namespace velmora {

using engine::Clamp01;
using engine::Lerp;

ENGINE_DESCRIBE(ColorBasicAnimator) {
  TimeAnimatorEngine::DescribeTo(fields);
  fields.Add("_Transition", m_Transition);
  fields.Add("FromTo", FromTo);
  fields.Add("Color", Color);
}

void ColorBasicAnimator::UpdateProgress(float progress, bool turnOff) {
  auto* graphic = GetNode().Find<engine::Graphic>();
  if (!graphic) return;
  if (m_Transition == Transition::Color) {
    graphic->SetColor(Color.At(progress));
  } else {
    graphic->SetAlpha(turnOff ? 0 : Lerp(FromTo.x, FromTo.y, Clamp01(progress)));
  }
}

ENGINE_DESCRIBE(DynamicMaterialAnimator) {
  TimeAnimatorEngine::DescribeTo(fields);
  fields.Add("_Transition", m_Transition);
  fields.Add("FromTo", FromTo);
  fields.Add("Color", Color);
}

void DynamicMaterialAnimator::UpdateProgress(float progress, bool turnOff) {
  auto* material = GetNode().Find<DynamicMaterial>();
  if (!material) return;
  if (turnOff) return material->ClearOffsets();
  const float value = Lerp(FromTo.x, FromTo.y, Clamp01(progress));
  switch (m_Transition) {
    case Transition::BrightnessMultiply:
      return material->SetBrightnessMultiply(value, true);
    case Transition::BrightnessAdditive:
      return material->SetBrightnessAddictive(value, true);
    case Transition::Alpha:
      return material->SetAlpha(value);
    case Transition::Color:
      return material->SetColor(Color.At(progress));
    case Transition::Saturation:
      return material->SetSaturation(value, true);
    case Transition::Contrast:
      return material->SetContrast(value, true);
    case Transition::Hue:
      return material->SetHue(value, true);
  }
}

}  // namespace velmora
