/*
 * Draws a cubic through keys sorted by time. OnRead has to run before At, since it sorts the keys
 * and fills in the slopes that At reads without a check; the constructor with keys calls it
 * itself.
 */
#include "engine/motion/Curve.h"

#include <algorithm>

#include "engine/data/Fields.h"

namespace engine {
namespace {

float Slope(const CurveKey& a, const CurveKey& b) {
  return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

// Along the line between the neighbours; flat where the curve turns, or it would overshoot there.
float SmoothSlope(const std::vector<CurveKey>& keys, size_t i) {
  if (keys.size() < 2) return 0;
  if (i == 0) return Slope(keys[0], keys[1]);
  if (i + 1 == keys.size()) return Slope(keys[i - 1], keys[i]);
  const bool turns = Slope(keys[i - 1], keys[i]) * Slope(keys[i], keys[i + 1]) <= 0;
  // Values 0, 1, 3 at times 0, 1, 2 give the middle key a slope of 1.5.
  return turns ? 0 : Slope(keys[i - 1], keys[i + 1]);
}

}  // namespace

void CurveKey::DescribeTo(Fields& fields) {
  fields.Add("Time", time);
  fields.Add("Value", value);
  fields.Add("In", in);
  fields.Add("Out", out);
}

Curve::Curve(std::vector<CurveKey> keys) : m_Keys(std::move(keys)) { OnRead(); }

Curve Curve::Line(float from, float to) { return Curve({{0, from}, {1, to}}); }

Curve Curve::FlatEnds(float from, float to) { return Curve({{0, from, 0, 0}, {1, to, 0, 0}}); }

void Curve::DescribeTo(Fields& fields) { fields.Add("Keys", m_Keys); }

void Curve::OnRead() {
  // Two keys of one time are a step: what is in order stays as it is.
  if (!std::ranges::is_sorted(m_Keys, {}, &CurveKey::time)) {
    std::ranges::sort(m_Keys, {}, &CurveKey::time);
  }
  // Must follow the sorting, because a missing slope comes from the neighbours in time.
  for (size_t i = 0; i < m_Keys.size(); ++i) {
    CurveKey& key = m_Keys[i];
    if (!key.in) key.in = SmoothSlope(m_Keys, i);
    if (!key.out) key.out = SmoothSlope(m_Keys, i);
  }
}

float Curve::At(float time) const {
  if (m_Keys.empty()) return 0;
  // The next key is strictly later, so `length` is above 0, and at the time of a step the later
  // key of the two counts.
  const auto next = std::ranges::upper_bound(m_Keys, time, {}, &CurveKey::time);
  if (next == m_Keys.begin()) return next->value;
  if (next == m_Keys.end()) return m_Keys.back().value;
  const CurveKey& a = next[-1];
  const CurveKey& b = *next;
  const float length = b.time - a.time;
  const float t = (time - a.time) / length;
  const float rise = b.value - a.value;
  // From slopes per unit of time to slopes per whole stretch, as t runs from 0 to 1.
  const float start = *a.out * length, end = *b.in * length;
  // A cubic with these end values and slopes: FlatEnds from 0 to 1 gives 0.15625 at 0.25.
  return a.value + t * (start + t * (3 * rise - 2 * start - end + t * (start + end - 2 * rise)));
}

}  // namespace engine
