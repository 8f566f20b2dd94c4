#pragma once

#include <span>

#include "engine/draw/Sprite.h"

namespace engine {

// Lets a picture run along the points, as wide as `width`. Its border at the left is the start,
// that at the right the end; what lies between repeats. Draw it with the picture's texture.
void AddRibbon(Mesh& mesh, std::span<const Vec2> points, const Sprite& sprite, float width,
               Color32 color = {});

}  // namespace engine
