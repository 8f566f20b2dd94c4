#include "engine/math/PerlinNoise.h"

#include <cmath>
#include <cstdint>

#include "engine/math/Math.h"

namespace engine {
namespace {

// The slope that a corner of the grid was given, one of eight directions, seen from `way` off it.
float Slope(int x, int y, Vec2 way) {
  uint32_t hash = uint32_t(x) * 0x9E3779B1u ^ uint32_t(y) * 0x85EBCA77u;
  hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
  hash ^= hash >> 13;
  const float along = hash & 1 ? way.x : -way.x;
  const float across = hash & 2 ? way.y : -way.y;
  return hash & 4 ? along + across / 2 : along / 2 + across;
}

constexpr float Smooth(float t) { return t * t * t * (t * (t * 6 - 15) + 10); }

}  // namespace

float PerlinNoise(float x, float y) {
  const float left = std::floor(x), bottom = std::floor(y);
  const int column = int(left), row = int(bottom);
  const Vec2 in = {x - left, y - bottom};
  const float across = Smooth(in.x);
  const float below = Lerp(Slope(column, row, in), Slope(column + 1, row, in - Vec2{1, 0}), across);
  const float above = Lerp(Slope(column, row + 1, in - Vec2{0, 1}),
                           Slope(column + 1, row + 1, in - Vec2{1, 1}), across);
  return Clamp01(0.5f + Lerp(below, above, Smooth(in.y)) * 0.7f);
}

}  // namespace engine
