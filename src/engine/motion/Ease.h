#pragma once

#include "engine/motion/Curve.h"

namespace engine {

// How a motion gains and loses speed. The numbers stand in stored data.
enum class Ease {
  Custom = -1,  // a curve
  Default = 0,  // the whole game's: OutQuad
  Linear = 1,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InElastic,
  OutElastic,
  InOutElastic,
  InBack,
  OutBack,
  InOutBack,
  InBounce,
  OutBounce,
  InOutBounce,
};

// How far a motion has come when the fraction `t` of its time has passed: 0 at 0 and 1 at 1,
// between them it may leave that range. Custom counts as Linear here.
float Evaluate(Ease ease, float t);

// An ease or a curve: what takes an Easing takes both. A curve is read from 0 to 1.
class Easing {
 public:
  Easing(Ease ease = Ease::Default) : m_Ease(ease) {}
  Easing(Curve curve) : m_Ease(Ease::Custom), m_Curve(std::move(curve)) {}
  // As data often has it: the curve counts when the ease is Custom.
  Easing(Ease ease, const Curve& curve) : m_Ease(ease) {
    if (ease == Ease::Custom) m_Curve = curve;
  }

  bool IsLinear() const { return m_Ease == Ease::Linear; }
  float At(float t) const { return m_Curve.IsEmpty() ? Evaluate(m_Ease, t) : m_Curve.At(t); }

 private:
  Ease m_Ease;
  Curve m_Curve;
};

}  // namespace engine
