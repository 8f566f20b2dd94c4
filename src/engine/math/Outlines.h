#pragma once

#include <span>

#include "engine/math/Math.h"

namespace engine {

// The rest of a division of floats. A whole multiple of b gives b, so that the end of a cycle is
// its top and not its start.
float Modulo(float a, float b);

// How long each of several steps takes and each pause between them, if all take 1 together.
struct Spliting {
  float progress = 1;
  float delay = 0;
};
Spliting GetDistribution(unsigned steps, float pauses);  // `pauses`: all of them, from 0 to 1

// Points on simple shapes, by how much of the way `t` is done: 1 is all of it, and beyond it the
// way begins anew. The way around a shape leads clockwise.

// Around (0, 0), from the top.
Vec2 GetCirclePosition(Vec2 radius, float t);
// From the upper left corner, which is (0, 0): equally fast everywhere, or a quarter for each side.
Vec2 GetRectPosition(Vec2 size, float t);
Vec2 GetRectPositionUniform(Vec2 size, float t);

float GetLineLength(std::span<const Vec2> path);
// Not `repeats`: the last line goes on beyond the end.
Vec2 GetLinePosition(std::span<const Vec2> path, float t, bool repeats);

// Degrees.
float AngleDirectionFromPosition(Vec2 start, Vec2 goal);

}  // namespace engine
