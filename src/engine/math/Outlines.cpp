/*
 * Turns a fraction of a way into a point on a circle, a rectangle or a chain of lines. Both
 * rectangle walks share OnRect and differ only in the share of the way that each side gets. Modulo
 * folds fractions beyond 1 back so that a whole turn ends at the end.
 */
#include "engine/math/Outlines.h"

namespace engine {
namespace {

constexpr float kNearly = 0.00001f;

Vec2 OnRect(Vec2 size, float t, float acrossPart, float downPart) {
  // Zero stays the start, while 1 stays 1 and runs through to the last side. The two parts must
  // add up to a half: with quarters, t = 0.375 is halfway down the right side.
  const float u = t == 0 ? 0 : Modulo(t, 1);
  if (u < acrossPart) return {size.x * u / acrossPart, 0};
  if (u < acrossPart + downPart) return {size.x, -size.y * (u - acrossPart) / downPart};
  const float back = u - acrossPart - downPart;
  if (back < acrossPart) return {size.x * (1 - back / acrossPart), -size.y};
  return {0, -size.y * (1 - (back - acrossPart) / downPart)};
}

}  // namespace

float Modulo(float a, float b) {
  if (a == 0 || b == 0) return 0;
  const float rest = std::fmod(a, b);
  return rest + kNearly >= b || rest == 0 ? b : rest;
}

Spliting GetDistribution(unsigned steps, float pauses) {
  if (steps < 2) return {};
  // With 5 steps and pauses of 0.2, each step takes 0.16 and each of the 4 pauses 0.05.
  return {(1 - pauses) / float(steps), pauses / float(steps - 1)};
}

Vec2 GetCirclePosition(Vec2 radius, float t) {
  const float angle = 2 * kPi * t;
  return radius * Vec2{std::sin(angle), std::cos(angle)};
}

Vec2 GetRectPosition(Vec2 size, float t) {
  constexpr float kLeast = 0.0001f;  // a side without length has no part of the way
  size = {std::max(size.x, kLeast), std::max(size.y, kLeast)};
  const float whole = 2 * (size.x + size.y);
  return OnRect(size, t, size.x / whole, size.y / whole);
}

Vec2 GetRectPositionUniform(Vec2 size, float t) { return OnRect(size, t, 0.25f, 0.25f); }

float GetLineLength(std::span<const Vec2> path) {
  float length = 0;
  for (size_t i = 1; i < path.size(); ++i) length += Length(path[i] - path[i - 1]);
  return length;
}

Vec2 GetLinePosition(std::span<const Vec2> path, float t, bool repeats) {
  const float length = GetLineLength(path);
  if (length == 0) return path.empty() ? Vec2() : path.front();
  float left = repeats ? Modulo(t * length, length) : t * length;
  Vec2 from, way;
  float step = 0;
  for (size_t i = 1; i < path.size(); ++i) {
    const Vec2 line = path[i] - path[i - 1];
    if (line == Vec2()) continue;
    if (step > 0 && left <= step) break;
    // A line is taken off only once a later one is entered, so `left` counts from `from`. For (0,
    // 0), (10, 0), (10, 30) and t = 0.5, 20 becomes 10, which gives (10, 10).
    left -= step;
    step = Length(line);
    from = path[i - 1];
    way = line / step;
  }
  return from + way * left;
}

float AngleDirectionFromPosition(Vec2 start, Vec2 goal) {
  const Vec2 way = goal - start;
  return Degrees(std::atan2(way.y, way.x));
}

}  // namespace engine
