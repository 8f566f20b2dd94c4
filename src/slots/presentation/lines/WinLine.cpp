#include "slots/presentation/lines/WinLine.h"

#include <span>

#include "engine/draw/Line.h"
#include "engine/draw/Ribbon.h"

namespace velmora {

using engine::Vec2;

namespace {

float LengthOf(std::span<const Vec2> stroke) {
  float length = 0;
  for (size_t i = 1; i < stroke.size(); ++i) length += Length(stroke[i] - stroke[i - 1]);
  return length;
}

// What lies within that length from the stroke's start.
std::vector<Vec2> Cut(std::span<const Vec2> stroke, float length) {
  std::vector<Vec2> part;
  for (size_t i = 0; i < stroke.size(); ++i) {
    if (i > 0) {
      const float step = Length(stroke[i] - stroke[i - 1]);
      if (step > length) {
        part.push_back(Lerp(stroke[i - 1], stroke[i], length / step));
        return part;
      }
      length -= step;
    }
    part.push_back(stroke[i]);
  }
  return part;
}

}  // namespace

void WinLine::AddTo(engine::Mesh& mesh, float width, float grown,
                    const engine::Sprite* ribbon) const {
  float left = 0;
  for (const Stroke& stroke : strokes) left += LengthOf(stroke);
  left *= grown;
  std::vector<Stroke> shown;
  for (const Stroke& stroke : strokes) {
    if (left <= 0) break;
    const float length = LengthOf(stroke);
    shown.push_back(length <= left ? stroke : Cut(stroke, left));
    left -= length;
  }

  if (ribbon) {
    for (const Stroke& stroke : shown) engine::AddRibbon(mesh, stroke, *ribbon, width, color);
    return;
  }

  // The strokes of a line lie on each other layer by layer, so that they grow together. A single
  // one has all layers at once.
  struct Layers {
    float first, last;  // as content/shaders/win-line.glsl numbers them
    float width;        // in widths of the line
  };
  constexpr Layers kAll[] = {{0, 3, 5}},
                   kEach[] = {{0, 0, 5}, {1, 1, 1.8f}, {2, 2, 1.2f}, {3, 3, 0.6f}};
  for (const Layers& layers : shown.size() == 1 ? std::span<const Layers>(kAll) : kEach) {
    const size_t before = mesh.vertices.size();
    const engine::LineStyle style{.width = layers.width * width,
                                  .colors = engine::Gradient({{0, color}})};
    for (const Stroke& stroke : shown) engine::AddLine(mesh, stroke, style);
    for (engine::Vertex& vertex : std::span(mesh.vertices).subspan(before)) {
      vertex.uv = {layers.first, layers.last};
      vertex.effect = vertex.effect / width;
    }
  }
}

}  // namespace velmora
