#include "engine/draw/Bitmap.h"

#include <fmt/format.h>
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <memory>
#include <stdexcept>

namespace engine {

Bitmap Bitmap::Decode(std::string_view file) {
  // Pictures also come from the network: a small file may claim to be gigantic.
  constexpr int kLargest = 8192;
  Bitmap bitmap;
  const auto* bytes = reinterpret_cast<const uint8_t*>(file.data());
  const int length = int(file.size());
  // The library knows other kinds, too, and damaged ones lead it out of its memory.
  const bool isKnown = file.starts_with("\x89PNG") || file.starts_with("\xFF\xD8");
  if (!isKnown || !stbi_info_from_memory(bytes, length, &bitmap.width, &bitmap.height, nullptr)) {
    throw std::runtime_error("not a PNG or JPEG picture");
  }
  if (bitmap.width > kLargest || bitmap.height > kLargest) {
    throw std::runtime_error(
        fmt::format("a picture of {} x {} is too large", bitmap.width, bitmap.height));
  }
  const std::unique_ptr<uint8_t, void (*)(void*)> pixels(
      stbi_load_from_memory(bytes, length, &bitmap.width, &bitmap.height, nullptr, 4),
      stbi_image_free);
  if (!pixels) throw std::runtime_error(fmt::format("broken picture: {}", stbi_failure_reason()));
  bitmap.pixels.assign(pixels.get(), pixels.get() + size_t(bitmap.width) * bitmap.height * 4);
  for (size_t i = 0; i < bitmap.pixels.size(); i += 4) {
    uint8_t* pixel = bitmap.pixels.data() + i;
    for (int c = 0; c < 3; ++c) pixel[c] = uint8_t((pixel[c] * pixel[3] + 127) / 255);
  }
  return bitmap;
}

std::string Bitmap::EncodePng() const {
  std::vector<uint8_t> straight = pixels;
  for (size_t i = 0; i < straight.size(); i += 4) {
    uint8_t* pixel = straight.data() + i;
    if (pixel[3] == 0 || pixel[3] == 255) continue;
    for (int c = 0; c < 3; ++c) pixel[c] = uint8_t(std::min(255, pixel[c] * 255 / pixel[3]));
  }
  std::string file;
  const auto append = [](void* context, void* data, int size) {
    static_cast<std::string*>(context)->append(static_cast<const char*>(data), size_t(size));
  };
  if (!stbi_write_png_to_func(append, &file, width, height, 4, straight.data(), width * 4)) {
    throw std::runtime_error("the picture could not be written as PNG");
  }
  return file;
}

}  // namespace engine
