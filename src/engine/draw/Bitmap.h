#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A picture in memory: four bytes a pixel (red, green, blue, alpha), colours multiplied by alpha,
// the top row first.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;

  // The bytes of a PNG or JPEG file; throws std::runtime_error when they are neither.
  static Bitmap Decode(std::string_view file);
  std::string EncodePng() const;

  uint8_t* At(int x, int y) { return pixels.data() + (size_t(y) * width + x) * 4; }
  const uint8_t* At(int x, int y) const { return pixels.data() + (size_t(y) * width + x) * 4; }
};

}  // namespace engine
