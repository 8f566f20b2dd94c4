#pragma once

#include <optional>
#include <string_view>

#include "engine/math/Math.h"

namespace velmora {

// Where the guide stands, and his bubble: beside what he points at, where there is more room, and
// never over it.
struct GuidePlacement {
  static constexpr engine::Vec2 kGuideSize = {500, 560};  // of the picture that can be seen
  static constexpr engine::Vec2 kBubbleSize = {560, 230};

  engine::Vec2 guide;  // the middle of both
  engine::Vec2 bubble;
  float scale = 1;
  std::string_view gesture;       // the clip in which he points at the target; none: he does not
  engine::Vec2 tail = {-315, 0};  // on the bubble; turned by 0 degrees it points to the left
  float tailAngle = 0;

  // Without a target he stands in the middle.
  static GuidePlacement Find(const engine::Rect& screen, std::optional<engine::Rect> target);
};

}  // namespace velmora
