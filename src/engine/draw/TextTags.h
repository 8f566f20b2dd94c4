#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"

namespace engine {

// A sign or an inline picture, as the tags around it make it; see LayOutText.
struct TextItem {
  char32_t sign = 0;
  std::shared_ptr<Sprite> sprite;
  float scale = 1;  // of the style's font size
  std::optional<Color> color;

  bool IsDigit() const { return sign >= '0' && sign <= '9'; }
};

// Reads UTF-8 with tags. `fontSize` is what <size=40> is measured by.
std::vector<TextItem> ReadTaggedText(std::string_view text, float fontSize);

}  // namespace engine
