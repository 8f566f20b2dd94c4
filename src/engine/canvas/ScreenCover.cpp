#include "engine/canvas/ScreenCover.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Display.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(ScreenCover) {}

bool ScreenCover::Arrange(bool isForced) {
  Node& node = GetNode();
  const Rect rect = node.GetRect();
  const Vec3 lower = node.ToWorld(rect.Min()), upper = node.ToWorld(rect.Max());
  if (!(upper.x > lower.x && upper.y > lower.y)) return false;  // shrunk to nothing
  const Vec2 half = Vec2(upper.x - lower.x, upper.y - lower.y) / (2 * m_Scale);
  const Vec2 middle = {(lower.x + upper.x) / 2, (lower.y + upper.y) / 2};
  const Vec2 display = MainDisplay().Size();
  constexpr float kBeyond = 3;  // pixels: the edge of an enlarged picture is soft
  const float scale = std::max({1.0f, (std::max(middle.x, display.x - middle.x) + kBeyond) / half.x,
                                (std::max(middle.y, display.y - middle.y) + kBeyond) / half.y});
  constexpr float kLeast = 0.001f;
  if (!isForced && std::abs(scale - m_Scale) < kLeast) return false;
  m_Scale = scale;
  node.SetScale(scale);
  return true;
}

}  // namespace engine
