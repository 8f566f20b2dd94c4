#pragma once

#include <vector>

#include "engine/draw/Sprite.h"

namespace velmora {

// A winning line as it is drawn: strokes one after another, in one colour.
struct WinLine {
  using Stroke = std::vector<engine::Vec2>;

  // `grown` tells how much of the line is there already, from 0 to 1. It is made of light, or of a
  // picture that runs along it.
  void AddTo(engine::Mesh& mesh, float width, float grown,
             const engine::Sprite* ribbon = nullptr) const;

  std::vector<Stroke> strokes;
  engine::Color color;
};

}  // namespace velmora
