/*
 * Samples the curves once, when built, into a table of lengths, which At searches to turn a
 * fraction of the length into a curve and its parameter. PointOf then works out the exact point
 * there, so the table affects only the pace and not the shape.
 */
#include "engine/math/Spline.h"

namespace engine {
namespace {

constexpr size_t kSteps = 16;  // of each curve: its length is then right to a thousandth

}  // namespace

Spline::Spline(std::vector<Knot> knots) : m_Knots(std::move(knots)) {
  if (m_Knots.size() < 2) return;
  m_Lengths = {0};
  Vec2 last = m_Knots[0].position;
  for (size_t i = 0; i < (m_Knots.size() - 1) * kSteps; ++i) {
    const Vec2 next = PointOf(i / kSteps, float(i % kSteps + 1) / kSteps).position;
    m_Lengths.push_back(m_Lengths.back() + engine::Length(next - last));
    last = next;
  }
}

Spline::Point Spline::At(float place) const {
  if (m_Knots.empty()) return {};
  if (Length() == 0) return {m_Knots[0].position};
  const float length = Clamp01(place) * Length();
  // The first step that reaches so far.
  const auto end = std::lower_bound(m_Lengths.begin() + 1, m_Lengths.end() - 1, length);
  const size_t step = size_t(end - m_Lengths.begin()) - 1;
  const float part = end[0] > end[-1] ? (length - end[-1]) / (end[0] - end[-1]) : 0;
  // Step 20 is the fifth step of curve 1, so t runs from 4/16 to 5/16 there.
  return PointOf(step / kSteps, (float(step % kSteps) + part) / kSteps);
}

Spline::Point Spline::PointOf(size_t curve, float t) const {
  const Knot &from = m_Knots[curve], &to = m_Knots[curve + 1];
  // The tangents are offsets to the inner control points, a third of the speed at the ends.
  const Vec2 a = from.position, b = a + from.tangent, d = to.position, c = d - to.tangent;
  const Vec2 ab = Lerp(a, b, t), bc = Lerp(b, c, t), cd = Lerp(c, d, t);
  const Vec2 abc = Lerp(ab, bc, t), bcd = Lerp(bc, cd, t);
  Point point = {Lerp(abc, bcd, t)};

  const Vec2 speed = (bcd - abc) * 3;
  const float pace = engine::Length(speed);
  // Measured against the distance between the knots, so that the size of the path doesn't matter;
  // below it the division for the curvature would blow up.
  if (pace > 1e-4f * engine::Length(d - a)) {
    const Vec2 change = (cd - bc * 2 + ab) * 6;
    point.direction = speed / pace;
    point.curvature = (speed.x * change.y - speed.y * change.x) / (pace * pace * pace);
  } else {  // at a corner the curve stands still
    point.direction = Normalized(t < 0.5f ? c - a : d - b);
  }
  return point;
}

}  // namespace engine
