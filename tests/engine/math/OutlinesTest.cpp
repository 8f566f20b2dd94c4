#include "engine/math/Outlines.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(OutlinesTest, FindsPointsByHowMuchOfTheWayIsDone) {
  const Vec2 line[] = {{0, 0}, {10, 0}};
  const Vec2 doubled[] = {{4, 0}, {4, 0}, {4, 10}, {4, 10}, {14, 10}};
  const struct {
    const char* what;
    Vec2 found, expected;
  } cases[] = {
      {"circle, top", GetCirclePosition({2, 1}, 0), {0, 1}},
      {"circle, right", GetCirclePosition({2, 1}, 0.25f), {2, 0}},
      {"rectangle, opposite corner", GetRectPosition({3, 1}, 0.5f), {3, -1}},
      {"rectangle, equally fast", GetRectPosition({3, 1}, 0.125f), {1, 0}},
      {"rectangle, equal sides", GetRectPositionUniform({3, 1}, 0.125f), {1.5f, 0}},
      {"rectangle, a whole turn", GetRectPosition({3, 1}, 2), {0, 0}},
      {"rectangle without height", GetRectPosition({4, 0}, 0.25f), {2, 0}},
      {"line, beyond its end", GetLinePosition(line, 1.5f, false), {15, 0}},
      {"line, from its start again", GetLinePosition(line, 1.5f, true), {5, 0}},
      {"equal points, at the start", GetLinePosition(doubled, 0, true), {4, 0}},
      {"equal points, on the way", GetLinePosition(doubled, 0.75f, true), {9, 10}},
      {"a single point", GetLinePosition({line, 1}, 0.5f, true), {0, 0}},
  };
  for (const auto& each : cases) {
    EXPECT_NEAR(Length(each.found - each.expected), 0, 1e-3f) << each.what;
  }
}

}  // namespace
}  // namespace engine
