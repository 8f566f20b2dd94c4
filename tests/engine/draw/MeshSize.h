#pragma once

#include <algorithm>

#include "engine/draw/Mesh.h"

namespace engine {

inline Rect Bounds(const Mesh& mesh) {
  Vec2 min = mesh.vertices.front().position, max = min;
  for (const Vertex& vertex : mesh.vertices) {
    min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
    max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
  }
  return Rect::FromCorners(min, max);
}

// Of all triangles: what lies under several of them counts more than once.
inline float Area(const Mesh& mesh) {
  float area = 0;
  for (size_t i = 0; i < mesh.indices.size(); i += 3) {
    const Vec2 a = mesh.vertices[mesh.indices[i]].position;
    const Vec2 b = mesh.vertices[mesh.indices[i + 1]].position - a;
    const Vec2 c = mesh.vertices[mesh.indices[i + 2]].position - a;
    area += std::abs(b.x * c.y - b.y * c.x) / 2;
  }
  return area;
}

}  // namespace engine
