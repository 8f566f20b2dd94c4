#include "framework/visuals/buttons/ButtonFeedbackDelegate.h"

#include <algorithm>

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Color;

ENGINE_DESCRIBE(ButtonFeedbackDelegate) {
  fields.Add("m_Button", m_Button);
  fields.Add("m_Targets", m_Targets);
  fields.Add("m_SkeletonTargets", m_SkeletonTargets);
  fields.Add("m_SpriteSwapImages", m_SpriteSwapImages);
  fields.Add("m_MoveObjects", m_MoveObjects);
  fields.Add("m_ShinyTargets", m_ShinyTargets);
  fields.Add("m_ColorMode", m_ColorMode);
  fields.Add("m_PixelPerUnitConvertor", m_PixelPerUnitConvertor);
  fields.Add("m_MoveAmount", m_MoveAmount);
  fields.Add("m_UseMoveWhenDisabled", m_UseMoveWhenDisabled);
  fields.Add("m_EnableDelay", m_EnableDelay);
}

ENGINE_OPERATION(ButtonFeedbackDelegate, SetBaseState);
ENGINE_OPERATION(ButtonFeedbackDelegate, SetPressedState);
ENGINE_OPERATION(ButtonFeedbackDelegate, SetDisabledState);

void ButtonFeedbackDelegate::SpriteSwapImages::DescribeTo(engine::Fields& fields) {
  fields.Add("TargetGraphic", TargetGraphic);
  fields.Add("DefaultSprite", DefaultSprite);
  fields.Add("PressedSprite", PressedSprite);
  fields.Add("DisabledSprite", DisabledSprite);
}

void ButtonFeedbackDelegate::OnAwake() {
  if (!m_Button) m_Button = GetNode().Find<engine::Button>();
  if (!m_Button) SetEnabled(false);
}

void ButtonFeedbackDelegate::OnEnabled() {
  m_IsInteractable = m_Button->IsInteractable();
  m_IsPressed = false;
  Show(m_IsInteractable, false);
}

void ButtonFeedbackDelegate::OnAfterFrame() {
  if (!m_Button) return;
  const double now = engine::GameClock().Now();
  if (!m_Button->IsInteractable()) m_DisabledAt = now;
  const bool isPressed = m_Button->IsPressed();
  const bool isInteractable =
      m_Button->IsInteractable() &&
      (m_IsInteractable || isPressed || now - m_DisabledAt >= m_EnableDelay);
  if (isInteractable == m_IsInteractable && isPressed == m_IsPressed) return;
  m_IsInteractable = isInteractable;
  m_IsPressed = isPressed;
  Show(isInteractable, isPressed);
}

Color ButtonFeedbackDelegate::Combine(const Color& target, const Color& button) const {
  switch (m_ColorMode) {
    case ColorMode::FullColor:
      return button;
    case ColorMode::AlphaOnly:
      return target.WithAlpha(button.a);
    case ColorMode::ColorOnly:
      return button.WithAlpha(target.a);
    case ColorMode::BrightnessOnly: {
      const float bright = std::max({button.r, button.g, button.b});
      const float before = std::max({target.r, target.g, target.b});
      if (before <= 0) return {bright, bright, bright, 1};
      const float change = bright / before;
      return {target.r * change, target.g * change, target.b * change, 1};
    }
  }
  return target;
}

void ButtonFeedbackDelegate::Show(bool isInteractable, bool isPressed) {
  if (!m_Button) return;
  const engine::Button::Colors& colors = m_Button->GetColors();
  const Color color = !isInteractable ? colors.disabled
                      : isPressed     ? colors.pressed
                                      : colors.normal;
  for (const auto& target : m_Targets) {
    if (target) target->SetColor(Combine(target->GetColor(), color));
  }
  for (const auto& target : m_SkeletonTargets) {
    if (target) target->SetColor(Combine(target->GetColor(), color));
  }
  for (const SpriteSwapImages& swap : m_SpriteSwapImages) {
    if (!swap.TargetGraphic) continue;
    swap.TargetGraphic->SetSprite(!isInteractable ? swap.DisabledSprite
                                  : isPressed     ? swap.PressedSprite
                                                  : swap.DefaultSprite);
  }
  if (m_PixelPerUnitConvertor) m_PixelPerUnitConvertor->RecalculateRation();
  for (const auto& shiny : m_ShinyTargets) {
    if (shiny) shiny->SetEnabled(isInteractable);
  }
  const bool isMoved = isPressed || (m_UseMoveWhenDisabled && !isInteractable);
  for (const auto& node : m_MoveObjects) {
    if (node) node->SetAnchoredPosition(isMoved ? m_MoveAmount : engine::Vec2());
  }
}

}  // namespace velmora
