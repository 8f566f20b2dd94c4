#include "tutorials/overlay/GuidePlacement.h"

#include <gtest/gtest.h>

namespace velmora {
namespace {

using engine::Rect;
using engine::Vec2;

Rect Around(Vec2 center, Vec2 size) {
  return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

// Wherever the target is, however large, and whatever the screen: guide and bubble are seen whole
// and leave it free.
TEST(GuidePlacementTest, NeitherGuideNorBubbleCoversTheTarget) {
  for (const Vec2 screenSize : {Vec2{1920, 1080}, Vec2{1920, 1440}, Vec2{2400, 1080}}) {
    const Rect screen = Around({0, 0}, screenSize);
    for (const Vec2 size : {Vec2{120, 120}, Vec2{334, 134}, Vec2{560, 300}, Vec2{627, 908},
                            Vec2{screenSize.x, 116}, Vec2{750, 640}}) {
      for (const Vec2 at : {Vec2{0, 0}, Vec2{1, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{0.5f, 0.5f},
                            Vec2{0, 0.5f}, Vec2{0.5f, 0}, Vec2{0.3f, 1}}) {
        const Rect room = Around({0, 0}, screenSize - size);
        const Rect target = Around(room.At(at), size);
        const GuidePlacement place = GuidePlacement::Find(screen, target);
        const Rect guide = Around(place.guide, GuidePlacement::kGuideSize * place.scale);
        const Rect bubble = Around(place.bubble, GuidePlacement::kBubbleSize * place.scale);
        const auto what = fmt::format("target {} x {} at {}, {} on {} x {}", size.x, size.y, at.x,
                                      at.y, screenSize.x, screenSize.y);
        EXPECT_TRUE(Intersection(guide, target).IsEmpty()) << what << ": guide";
        EXPECT_TRUE(Intersection(bubble, target).IsEmpty()) << what << ": bubble";
        for (const Rect& seen : {guide, bubble}) {
          EXPECT_TRUE(screen.Contains(seen.Min()) && screen.Contains(seen.Max())) << what;
        }
      }
    }
  }
}

}  // namespace
}  // namespace velmora
