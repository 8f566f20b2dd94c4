#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/motion/Gradient.h"
#include "framework/visuals/material/DynamicMaterial.h"
#include "framework/visuals/timing/TimeAnimatorEngine.h"

namespace velmora {

// Lets the colour of its node's picture or text change, or only its alpha.
class ColorBasicAnimator final : public TimeAnimatorEngine {
  ENGINE_TYPE(ColorBasicAnimator)
 public:
  enum class Transition { Alpha = 1, Color = 2 };

 private:
  void UpdateProgress(float progress, bool turnOff) override;

  Transition m_Transition = Transition::Alpha;
  engine::Vec2 FromTo = {0, 1};
  engine::Gradient Color;
};

// Lets one value of its node's DynamicMaterial change, beside what is set there.
class DynamicMaterialAnimator final : public TimeAnimatorEngine {
  ENGINE_TYPE(DynamicMaterialAnimator)
 public:
  enum class Transition {
    BrightnessMultiply,
    BrightnessAdditive,
    Alpha,
    Color,
    Saturation,
    Contrast,
    Hue
  };

 private:
  void UpdateProgress(float progress, bool turnOff) override;

  Transition m_Transition = Transition::BrightnessMultiply;
  engine::Vec2 FromTo = {0, 0.75f};
  engine::Gradient Color;
};

}  // namespace velmora
