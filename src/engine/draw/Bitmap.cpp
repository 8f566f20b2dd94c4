#include "engine/draw/Bitmap.h"

#include <fmt/format.h>
#include <png.h>
#include <turbojpeg.h>

#include <memory>
#include <stdexcept>

namespace engine {
namespace {

// Pictures also come from the network: a small file may claim to be gigantic.
Bitmap MakeBitmap(int width, int height) {
  constexpr int kLargest = 8192;
  if (width > kLargest || height > kLargest) {
    throw std::runtime_error(fmt::format("a picture of {} x {} is too large", width, height));
  }
  return {width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
}

[[noreturn]] void Fail(const char* reason) {
  throw std::runtime_error(fmt::format("broken picture: {}", reason));
}

Bitmap DecodePng(std::string_view file) {
  png_image image{.version = PNG_IMAGE_VERSION};
  const std::unique_ptr<png_image, decltype(&png_image_free)> end(&image, &png_image_free);
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) Fail(image.message);
  image.format = PNG_FORMAT_RGBA;
  Bitmap bitmap = MakeBitmap(int(image.width), int(image.height));
  if (!png_image_finish_read(&image, nullptr, bitmap.pixels.data(), 0, nullptr)) {
    Fail(image.message);
  }
  return bitmap;
}

Bitmap DecodeJpeg(std::string_view file) {
  const std::unique_ptr<void, decltype(&tjDestroy)> decoder(tjInitDecompress(), &tjDestroy);
  const auto check = [&decoder](int result) {
    if (result == 0 || tjGetErrorCode(decoder.get()) == TJERR_WARNING) return;
    Fail(tjGetErrorStr2(decoder.get()));
  };
  const auto* bytes = reinterpret_cast<const uint8_t*>(file.data());
  int width = 0, height = 0, sampling = 0, colours = 0;
  check(tjDecompressHeader3(decoder.get(), bytes, file.size(), &width, &height, &sampling,
                            &colours));
  Bitmap bitmap = MakeBitmap(width, height);
  check(tjDecompress2(decoder.get(), bytes, file.size(), bitmap.pixels.data(), width, 0, height,
                      TJPF_RGBA, 0));
  return bitmap;
}

}  // namespace

Bitmap Bitmap::Decode(std::string_view file) {
  const bool isPng = file.starts_with("\x89PNG");
  if (!isPng && !file.starts_with("\xFF\xD8")) {
    throw std::runtime_error("not a PNG or JPEG picture");
  }
  Bitmap bitmap = isPng ? DecodePng(file) : DecodeJpeg(file);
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
  png_image image{.version = PNG_IMAGE_VERSION,
                  .width = png_uint_32(width),
                  .height = png_uint_32(height),
                  .format = PNG_FORMAT_RGBA};
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string file(size, '\0');
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, straight.data(), 0, nullptr)) {
    throw std::runtime_error(fmt::format("the picture could not be written: {}", image.message));
  }
  file.resize(size);
  return file;
}

}  // namespace engine
