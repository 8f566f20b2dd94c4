#include "engine/math/Spline.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(SplineTest, EqualStepsAreEquallyLongAndBendAsTheyShould) {
  // Half a circle of radius 100, anti-clockwise from the right; a quarter's handles are 0.5523
  // long.
  const float handle = 55.23f;
  const Spline arc({{{100, 0}, {0, handle}}, {{0, 100}, {-handle, 0}}, {{-100, 0}, {0, -handle}}});
  EXPECT_NEAR(arc.Length(), 100 * kPi, 0.3f);
  for (int i = 0; i <= 20; ++i) {
    const float angle = kPi * float(i) / 20;
    const Spline::Point point = arc.At(float(i) / 20);
    const Vec2 outwards = {std::cos(angle), std::sin(angle)};
    EXPECT_LT(Length(point.position - outwards * 100), 0.3f);
    EXPECT_NEAR(Dot(point.direction, Vec2{-outwards.y, outwards.x}), 1, 1e-3f);
    EXPECT_NEAR(1 / point.curvature, 100, 4);
  }
}

TEST(SplineTest, CornersAndShortListsAreHarmless) {
  const Spline corner({{{0, 0}}, {{30, 0}}, {{30, 10}}});
  EXPECT_EQ(corner.Length(), 40);
  EXPECT_EQ(corner.At(0).direction, Vec2(1, 0));
  EXPECT_EQ(corner.At(1).direction, Vec2(0, 1));
  EXPECT_EQ(corner.At(0.5f).curvature, 0);
  EXPECT_LT(Length(corner.At(0.5f).position - Vec2(20, 0)), 0.1f);
  EXPECT_LT(Length(corner.At(9).position - Vec2(30, 10)), 1e-3f);

  EXPECT_EQ(Spline().At(0.5f).position, Vec2());
  EXPECT_EQ(Spline({{{7, 8}, {1, 1}}}).At(0.5f).position, Vec2(7, 8));
  EXPECT_EQ(Spline({{{7, 8}}, {{7, 8}}}).At(1).position, Vec2(7, 8));
}

}  // namespace
}  // namespace engine
