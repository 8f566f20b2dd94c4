#pragma once

#include <span>
#include <vector>

#include "engine/draw/Mesh.h"
#include "engine/motion/Gradient.h"

namespace engine {

struct LineStyle {
  float width = 10;
  Gradient colors = {};  // along the line, from 0 to 1
};

// Adds a line through the points, equally wide everywhere; it closes when it ends where it began.
// It covers nothing twice unless it crosses itself, so its colours may be transparent. The length
// of `effect` tells how far from its middle a pixel lies, also around its ends and bends: a shader
// makes round ones of that, and any number of layers, where triangles of their own would be
// thousands.
void AddLine(Mesh& mesh, std::span<const Vec2> points, const LineStyle& style);

// The outline of a rectangle, to be drawn as a line.
std::vector<Vec2> RoundedOutline(const Rect& rect, float radius);

}  // namespace engine
