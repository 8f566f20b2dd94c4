/*
 * Computes most eases from ten ways to come in: coming out is the same curve turned around, and
 * doing both joins two halves at the middle. Elastic and Back have formulas of their own for both
 * ends.
 */
#include "engine/motion/Ease.h"

#include <cmath>

#include "engine/math/Math.h"

namespace engine {
namespace {

constexpr float kOvershoot = 1.70158f;  // a tenth of the way

// The ways to come in; the others are made of them.
using In = float (*)(float);

float Sine(float t) { return 1 - std::cos(t * kPi / 2); }
float Quad(float t) { return t * t; }
float Cubic(float t) { return t * t * t; }
float Quart(float t) { return t * t * t * t; }
float Quint(float t) { return t * t * t * t * t; }
float Expo(float t) { return std::exp2(10 * t - 10); }
float Circ(float t) { return 1 - std::sqrt(1 - t * t); }
float Elastic(float t) {
  return -std::exp2(10 * t - 10) * std::sin((10 * t - 10.75f) * 2 * kPi / 3);
}
float Back(float t) { return t * t * ((kOvershoot + 1) * t - kOvershoot); }
float Bounce(float t) {
  constexpr float kWidth = 2.75f, kHeight = 7.5625f;
  t = 1 - t;
  if (t < 1 / kWidth) return 1 - kHeight * t * t;
  float middle = 1.5f, floor = 0.75f;
  // Each arc's floor is chosen so that it touches 1 at its edges: 7.5625 * (0.5 / 2.75)² + 0.75 =
  // 1.
  if (t >= 2.5f / kWidth) {
    middle = 2.625f, floor = 0.984375f;
  } else if (t >= 2 / kWidth) {
    middle = 2.25f, floor = 0.9375f;
  }
  t -= middle / kWidth;
  return 1 - (kHeight * t * t + floor);
}

// In the order of the enum from InSine on, where each kind takes three numbers in a row.
constexpr In kKinds[] = {Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce};

float InOutElastic(float t) {
  const float wave = std::sin((20 * t - 11.125f) * 2 * kPi / 4.5f) / 2;
  return t < 0.5f ? -std::exp2(20 * t - 10) * wave : std::exp2(10 - 20 * t) * wave + 1;
}

float InOutBack(float t) {
  constexpr float kMore = kOvershoot * 1.525f;
  const auto in = [](float t) { return t * t * ((kMore + 1) * t - kMore) / 2; };
  return t < 0.5f ? in(2 * t) : 1 - in(2 - 2 * t);
}

}  // namespace

float Evaluate(Ease ease, float t) {
  // The formulas don't all meet the ends exactly: Expo gives 2^-10 at 0.
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  if (ease == Ease::Default || ease == Ease::OutQuad) return t * (2 - t);  // nearly all motions
  // Also catches Custom and numbers past the last ease, which would otherwise index outside
  // kKinds.
  if (ease <= Ease::Linear || ease > Ease::InOutBounce) return t;
  if (ease == Ease::InOutElastic) return InOutElastic(t);
  if (ease == Ease::InOutBack) return InOutBack(t);

  // OutCubic is 7 places after InSine: 7 / 3 picks Cubic and 7 % 3 = 1 turns it around, giving
  // 0.875 at 0.5.
  const int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
  const In in = kKinds[index / 3];
  switch (index % 3) {
    case 0:
      return in(t);
    case 1:
      return 1 - in(1 - t);
    default:
      return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
  }
}

}  // namespace engine
