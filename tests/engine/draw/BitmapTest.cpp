#include "engine/draw/Bitmap.h"

#include <gtest/gtest.h>

#include "engine/text/Encoding.h"

namespace engine {
namespace {

TEST(BitmapTest, TakesPngAndJpegAndNothingBroken) {
  const std::string png = Bitmap{1, 1, {128, 0, 0, 128}}.EncodePng();
  EXPECT_EQ(Bitmap::Decode(png).pixels, (std::vector<uint8_t>{128, 0, 0, 128}));
  const std::string jpeg = FromBase64(
      "/9j/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMUFRUVDA8XGBYUGBIU"
      "FRT/wAALCAABAAEBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAACf/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8A"
      "VN//2Q==");
  EXPECT_EQ(Bitmap::Decode(jpeg).pixels, std::vector<uint8_t>(4, 255));
  const std::string ppm = "P6 1 1 255\nRGB";
  for (const std::string& file : {ppm, png.substr(0, 50), jpeg.substr(0, 90), std::string()}) {
    EXPECT_THROW(Bitmap::Decode(file), std::runtime_error) << ToHex(file);
  }
}

}  // namespace
}  // namespace engine
