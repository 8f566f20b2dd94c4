#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Puppet.h"
#include "framework/visuals/animators/ShinyAnimator.h"
#include "framework/visuals/layout/RectParts.h"

namespace velmora {

// Lets more than its own picture show what state a button is in: pictures that change, parts that
// move, light that goes out, and graphics elsewhere that take its colours. What stands on the
// button itself has them anyway.
class ButtonFeedbackDelegate final : public engine::Component {
  ENGINE_TYPE(ButtonFeedbackDelegate)
 public:
  // What a target takes of the button's colour.
  enum class ColorMode { FullColor = 1, AlphaOnly, ColorOnly, BrightnessOnly };

  struct SpriteSwapImages {
    engine::Ref<engine::Image> TargetGraphic;
    std::shared_ptr<engine::Sprite> DefaultSprite, PressedSprite, DisabledSprite;
    void DescribeTo(engine::Fields& fields);
  };

  // Show a state without asking the button, until its own changes.
  void SetBaseState() { Show(true, false); }
  void SetPressedState() { Show(true, true); }
  void SetDisabledState() { Show(false, false); }
  // If the button can be used now, it looks so with this frame.
  void EndEnableDelay() { m_DisabledAt = 0; }

 private:
  void OnAwake() override;
  void OnEnabled() override;
  void OnAfterFrame() override;  // tasks may have changed the button
  void Show(bool isInteractable, bool isPressed);
  engine::Color Combine(const engine::Color& target, const engine::Color& button) const;

  engine::Ref<engine::Button> m_Button;  // its node's own if none is named
  std::vector<engine::Ref<engine::Graphic>> m_Targets;
  std::vector<engine::Ref<engine::Puppet>> m_SkeletonTargets;
  std::vector<SpriteSwapImages> m_SpriteSwapImages;
  std::vector<engine::Ref<engine::Node>> m_MoveObjects;  // at rest at (0, 0)
  std::vector<engine::Ref<ShinyAnimator>> m_ShinyTargets;
  ColorMode m_ColorMode = ColorMode::FullColor;
  engine::Ref<PixelPerUnitConvertor> m_PixelPerUnitConvertor;  // of a picture that changes
  engine::Vec2 m_MoveAmount;
  bool m_UseMoveWhenDisabled = true;
  // It must be usable for so long to look so, or it flickers where that is over at once. A tap
  // shows anyway.
  float m_EnableDelay = 0;
  double m_DisabledAt = 0;
  bool m_IsInteractable = true;
  bool m_IsPressed = false;
};

}  // namespace velmora
