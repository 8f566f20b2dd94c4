#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/motion/Puppet.h"
#include "engine/motion/Tween.h"
#include "framework/core/IResettable.h"

namespace velmora {

// Switches for everything on and below its node whether masks above cut it off.
class ButtonMaskingManager final : public engine::Component {
  ENGINE_TYPE(ButtonMaskingManager)
 public:
  void SetMaskable() { SetMasking(true); }
  void SetNotMaskable() { SetMasking(false); }

 private:
  void SetMasking(bool useMasking);
};

// Gives several graphics one colour, and its default colour back when its owner is used again.
class ColorSetter final : public engine::Component, public IResettable {
  ENGINE_TYPE(ColorSetter)
 public:
  void SetColor(const engine::Color& color);
  void SetDefaultColor();
  void SetCustomColor();
  void FadeToCustomColor();
  void FinishFade() { m_FadeTween.Complete(); }
  void RemoveMaterial();
  void ResetComponent() override { SetDefaultColor(); }

 private:
  std::vector<engine::Ref<engine::Graphic>> m_Graphics;
  std::vector<engine::Ref<engine::Puppet>> m_Skeletons;
  engine::Color m_DefaultColor;
  engine::Color m_CustomColor;
  float m_CustomFadeDuration = 0.25f;
  engine::Tween m_FadeTween;
};

}  // namespace velmora
