#pragma once

#include <bit>
#include <cstdint>
#include <vector>

#include "engine/math/Math.h"

namespace engine {

// A colour as the GPU gets it: 8 bits each, multiplied by its alpha. Alpha 0 with colours left is
// light that is added to the picture.
struct Color32 {
  uint8_t r = 255, g = 255, b = 255, a = 255;

  Color32() = default;
  constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a) : r(r), g(g), b(b), a(a) {}
  constexpr Color32(const Color& color)
      : Color32(Byte(color.r * color.a), Byte(color.g * color.a), Byte(color.b * color.a),
                Byte(color.a)) {}

  constexpr Color32 Additive() const { return {r, g, b, 0}; }
  constexpr bool operator==(const Color32&) const = default;
  friend Color32 operator*(Color32 a, Color32 b) {
    // All channels at once, as nearly every vertex of every frame comes by here; dividing by 255 is
    // done with shifts.
    using Bytes = uint8_t __attribute__((vector_size(4)));
    using Words = uint16_t __attribute__((vector_size(8)));
    const Words product = __builtin_convertvector(std::bit_cast<Bytes>(a), Words) *
                              __builtin_convertvector(std::bit_cast<Bytes>(b), Words) +
                          128;
    return std::bit_cast<Color32>(__builtin_convertvector((product + (product >> 8)) >> 8, Bytes));
  }

 private:
  static constexpr uint8_t Byte(float value) { return uint8_t(Clamp01(value) * 255 + 0.5f); }
};

struct Vertex {
  Vec2 position;
  Vec2 uv;      // in the texture; (0, 0) is its upper left corner
  Vec2 effect;  // for the material. Pictures: place in their rectangle, 0 to 1 from the lower left
  Color32 color;
};

// Triangles of one texture. Keep it and fill it anew only when the shape changes: moving, scaling
// and tinting happen when it is added to a DrawList.
struct Mesh {
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  bool isOpaque = false;  // hides what lies below its triangles, whatever else the texture holds

  void Clear() {
    vertices.clear();
    indices.clear();
    isOpaque = false;
  }
  // Joins four corners that were added last, in the order lower left, upper left, upper right,
  // lower right.
  void AddQuadIndices() {
    const uint32_t i = uint32_t(vertices.size()) - 4;
    indices.insert(indices.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
  }
};

}  // namespace engine
