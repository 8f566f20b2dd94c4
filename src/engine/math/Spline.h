#pragma once

#include <vector>

#include "engine/math/Math.h"

namespace engine {

// A smooth path through knots, made of cubic Bezier curves. Places on it are fractions of its
// length, so that equal steps are equally long.
class Spline {
 public:
  struct Knot {
    Vec2 position;
    // Where the path leads from here and how far it keeps to that direction; zero for a corner.
    Vec2 tangent = {};
  };
  struct Point {
    Vec2 position;
    Vec2 direction = {1, 0};  // of length 1
    float curvature = 0;      // 1 / radius; positive where the path turns left
  };

  Spline() = default;
  explicit Spline(std::vector<Knot> knots);

  bool IsEmpty() const { return m_Knots.empty(); }
  float Length() const { return m_Lengths.empty() ? 0 : m_Lengths.back(); }
  Point At(float place) const;  // 0 is the start, 1 the end

 private:
  Point PointOf(size_t curve, float t) const;

  std::vector<Knot> m_Knots;
  std::vector<float> m_Lengths;  // from the start to each of many steps along the curves
};

}  // namespace engine
