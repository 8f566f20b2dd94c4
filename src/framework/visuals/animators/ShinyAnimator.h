#pragma once

#include "engine/motion/Gradient.h"
#include "framework/visuals/timing/TimeAnimatorEngine.h"

namespace velmora {

struct ShinySettings {
  float LightSize = 0.25f;  // of the picture
  float LightOnly = 0;      // 1: without the picture
  float LightBump = 0.18f;  // how much its bright parts reflect more
  float Intensity = 1;

  void DescribeTo(engine::Fields& fields);
};

// Lets a band of light cross what its node's DynamicMaterial (or DynamicMaterialGroup) styles:
//
//   "DynamicMaterial": {}, "ShinyAnimator": {"GlobalTimeSettings": {"Duration": 0.7, "Delay": 5}}
//
// Between its passes the picture shares its material again.
class ShinyAnimator final : public TimeAnimatorEngine {
  ENGINE_TYPE(ShinyAnimator)
 public:
  // Where the light comes from: the upper left, a side, the middle.
  enum class ShinyType { CLASSIC, LEFT, TOP, CENTER, CUSTOM };

  ShinySettings Settings;

 private:
  void UpdateProgress(float progress, bool turnOff) override;
  engine::Vec4 Direction() const;

  ShinyType m_ShinyType = ShinyType::CLASSIC;
  engine::Vec2 CustomDirection = {1, 0};  // across the picture's width and height
  engine::Vec2 ShinyMove = {1.18f, 0};    // from before the picture to behind it
  engine::Gradient ShinyColor;
};

}  // namespace velmora
