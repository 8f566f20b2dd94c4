#include "slots/presentation/lines/WinLine.h"

#include <span>

#include "engine/draw/Line.h"
#include "engine/draw/Ribbon.h"

namespace velmora {

using engine::Color;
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

  struct Layer {
    float width;
    Color color;
    float softness;
  };
  const Layer layers[] = {{3.6f * width, color.WithAlpha(0.35f), 1.4f * width},  // a glow
                          {1.6f * width, Color::Hex(0x2A0E4A, 0.75f), 1.5f},     // a dark rim
                          {width, color, 1.5f},
                          {0.35f * width, Color::Hex(0xFFFFFF, 0.75f), 1.5f}};  // light on it
  for (const Layer& layer : layers) {
    const engine::LineStyle style{.width = layer.width,
                                  .colors = engine::Gradient({{0, layer.color}}),
                                  .softness = layer.softness};
    for (const Stroke& stroke : shown) engine::AddLine(mesh, stroke, style);
  }
}

}  // namespace velmora
