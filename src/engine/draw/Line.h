#pragma once

#include <span>
#include <vector>

#include "engine/draw/Mesh.h"
#include "engine/motion/Gradient.h"

namespace engine {

struct LineStyle {
  float width = 10;
  Gradient colors = {};   // along the line, from 0 to 1
  float softness = 1.5f;  // over which its edges fade out
};

// Adds a line through the points, equally wide everywhere, with round joints and ends; it closes
// when it ends where it began. Draw it without a texture. It covers nothing twice unless it crosses
// itself, so its colours may be transparent.
void AddLine(Mesh& mesh, std::span<const Vec2> points, const LineStyle& style);

// The outline of a rectangle, to be drawn as a line.
std::vector<Vec2> RoundedOutline(const Rect& rect, float radius);

}  // namespace engine
