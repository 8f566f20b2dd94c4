#include "tutorials/overlay/GuidePlacement.h"

namespace velmora {

using engine::Rect;
using engine::Vec2;

namespace {

constexpr float kEdge = 28;     // from the edge of the screen
constexpr float kGap = 30;      // between guide and target
constexpr float kTail = 56;     // between bubble and guide
constexpr float kMouth = 0.1f;  // how far it is above his middle, in his height
constexpr float kSmallest = 0.5f;

Rect Around(Vec2 center, Vec2 size) {
  return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

// The nearest place at which something of that size is on the screen.
Vec2 Fit(Vec2 center, Vec2 size, const Rect& screen) {
  const auto fit = [](float value, float size, float min, float max) {
    return max - min < size ? (min + max) / 2 : std::clamp(value, min + size / 2, max - size / 2);
  };
  return {fit(center.x, size.x, screen.x, screen.Max().x),
          fit(center.y, size.y, screen.y, screen.Max().y)};
}

bool Meet(const Rect& a, const Rect& b) { return !Intersection(a, b).IsEmpty(); }

struct Search {
  Rect screen;
  Rect target;

  // Whether guide and bubble are seen whole and cover nothing.
  bool Try(GuidePlacement& place, Vec2 guide, Vec2 bubble) const {
    const Vec2 guideSize = GuidePlacement::kGuideSize * place.scale;
    place.guide = Fit(guide, guideSize, screen);
    const Vec2 bubbleSize = GuidePlacement::kBubbleSize * place.scale;
    place.bubble = Fit(bubble, bubbleSize, screen);
    const Rect guideRect = Around(place.guide, guideSize);
    const Rect bubbleRect = Around(place.bubble, bubbleSize);
    return !Meet(guideRect, target) && !Meet(bubbleRect, target) &&
           !Meet(guideRect.Grown(-20), bubbleRect);
  }

  bool TryBeside(GuidePlacement& place, bool isLeft) const {
    const Vec2 size = GuidePlacement::kGuideSize * place.scale;
    const Vec2 bubbleSize = GuidePlacement::kBubbleSize * place.scale;
    const float away = isLeft ? -1 : 1;  // from the target
    place.gesture = isLeft ? "point-right" : "point-left";
    const float edge = isLeft ? target.x : target.Max().x;
    const Vec2 guide =
        Fit({edge + away * (kGap + size.x / 2), target.Center().y + size.y * 0.2f}, size, screen);
    const Vec2 beyond = {guide.x + away * (size.x / 2 + kTail + bubbleSize.x / 2),
                         guide.y + size.y * kMouth};
    place.tail = {isLeft ? 315.0f : -315.0f, 0};
    place.tailAngle = isLeft ? 180 : 0;
    if (Try(place, guide, beyond)) return true;
    const float above = (size.y + bubbleSize.y) / 2 + kTail * 0.6f;
    const Vec2 lower = Fit({guide.x, guide.y - bubbleSize.y / 2}, size, screen);
    place.tail = {0, -150};
    place.tailAngle = 90;
    return Try(place, lower, {lower.x, lower.y + above});
  }

  // For what is nearly as wide as the screen.
  bool TryAboveOrBelow(GuidePlacement& place) const {
    const Vec2 size = GuidePlacement::kGuideSize * place.scale;
    const Vec2 bubbleSize = GuidePlacement::kBubbleSize * place.scale;
    const float apart = (size.x + bubbleSize.x) / 2 + kTail;
    const float away = kGap + size.y / 2;
    place.tail = {-315, 0};
    place.tailAngle = 0;
    for (const float y : {target.y - away, target.Max().y + away}) {
      place.gesture = y < target.y ? "point-up" : "";
      const Vec2 guide = {target.Center().x - apart / 2, y};
      if (Try(place, guide, {guide.x + apart, y + size.y * kMouth})) return true;
    }
    return false;
  }
};

}  // namespace

GuidePlacement GuidePlacement::Find(const Rect& screen, std::optional<Rect> target) {
  const Rect inner = screen.Grown(-kEdge);
  GuidePlacement place;
  if (!target) {
    const float apart = (kGuideSize.x + kBubbleSize.x + kTail) / 2;
    place.guide = {inner.Center().x - apart + kGuideSize.x / 2, inner.Center().y};
    place.bubble = {inner.Center().x + apart - kBubbleSize.x / 2,
                    inner.Center().y + kGuideSize.y * kMouth};
    return place;
  }
  const Search search{inner, *target};
  // Of a target in the middle neither: he would change sides while it moves.
  const bool hasMoreLeft = target->x - screen.x > screen.Max().x - target->Max().x + kGap;
  for (; place.scale > kSmallest; place.scale -= 0.05f) {
    if (search.TryBeside(place, hasMoreLeft) || search.TryBeside(place, !hasMoreLeft) ||
        search.TryAboveOrBelow(place))
      return place;
  }
  return place;
}

}  // namespace velmora
