#include "framework/visuals/buttons/GraphicGroups.h"

#include "engine/motion/ValueTween.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(ButtonMaskingManager) {}
ENGINE_OPERATION(ButtonMaskingManager, SetMaskable);
ENGINE_OPERATION(ButtonMaskingManager, SetNotMaskable);

void ButtonMaskingManager::SetMasking(bool useMasking) {
  for (auto* graphic : GetNode().FindAllInChildren<engine::Graphic>()) {
    graphic->SetMaskable(useMasking);
  }
}

ENGINE_DESCRIBE(ColorSetter) {
  fields.Add("m_Graphics", m_Graphics);
  fields.Add("m_Skeletons", m_Skeletons);
  fields.Add("m_DefaultColor", m_DefaultColor);
  fields.Add("m_CustomColor", m_CustomColor);
  fields.Add("m_CustomFadeDuration", m_CustomFadeDuration);
}
ENGINE_OPERATION(ColorSetter, SetDefaultColor);
ENGINE_OPERATION(ColorSetter, SetCustomColor);
ENGINE_OPERATION(ColorSetter, FadeToCustomColor);
ENGINE_OPERATION(ColorSetter, FinishFade);
ENGINE_OPERATION(ColorSetter, RemoveMaterial);

void ColorSetter::SetColor(const engine::Color& color) {
  for (const auto& graphic : m_Graphics) {
    if (graphic) graphic->SetColor(color);
  }
  for (const auto& skeleton : m_Skeletons) {
    if (skeleton) skeleton->SetColor(color);
  }
}

void ColorSetter::RemoveMaterial() {
  for (const auto& graphic : m_Graphics) {
    if (graphic) graphic->SetMaterial(nullptr);
  }
}

void ColorSetter::SetDefaultColor() {
  FinishFade();
  SetColor(m_DefaultColor);
}

void ColorSetter::SetCustomColor() {
  FinishFade();
  SetColor(m_CustomColor);
}

void ColorSetter::FadeToCustomColor() {
  FinishFade();
  m_FadeTween = engine::TweenValue(*this, m_DefaultColor, m_CustomColor, {m_CustomFadeDuration},
                                   [this](engine::Color color) { SetColor(color); });
}

}  // namespace velmora
