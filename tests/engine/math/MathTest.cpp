#include "engine/math/Math.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

void ExpectNear(Vec3 a, Vec3 b, float tolerance = 0.001f) {
  EXPECT_LT(Length(a - b), tolerance) << a.x << ", " << a.y << ", " << a.z;
}

TEST(MathTest, RotationsTurnAntiClockwiseAndComeBackAsAngles) {
  ExpectNear(Quat::FromZ(90) * Vec3(1, 0, 0), {0, 1, 0});
  ExpectNear(Quat::FromEuler({90, 0, 90}) * Vec3(1, 0, 0), {0, 0, 1});
  for (const Vec3 angles :
       {Vec3(0, 0, 270), Vec3(10, 20, 30), Vec3(350, 200, 5), Vec3(90, 40, 0), Vec3(270, 40, 0)}) {
    ExpectNear(Quat::FromEuler(angles).ToEuler(), angles, 0.1f);
  }
}

TEST(MathTest, MatricesScaleThenRotateThenMoveAndCanBeInverted) {
  const Matrix4 matrix = Matrix4::FromParts({10, 20, 0}, Quat::FromZ(90), {2, 3, 1});
  ExpectNear(matrix.Point({1, 1, 0}), {7, 22, 0});
  ExpectNear((matrix * Matrix4::Translation({1, 1, 0})).Point({}), {7, 22, 0});
  ExpectNear(matrix.Inverse().Point({7, 22, 0}), {1, 1, 0});
  EXPECT_EQ(Matrix4::Scaling({0, 1, 1}).Inverse(), Matrix4());
  ExpectNear(Matrix4::Orthographic({100, 0, 200, 100}).Point({300, 0, 0}), {1, -1, 0});
}

TEST(MathTest, ColorsAreParsedOrRefused) {
  EXPECT_EQ(Color::Parse("#FF0000"), (Color{1, 0, 0, 1}));
  EXPECT_EQ(Color::Parse("#0000ff00"), (Color{0, 0, 1, 0}));
  EXPECT_EQ(Color::Parse("white"), Color());
  for (const char* wrong : {"", "#", "#12345", "#12345G", "FF0000", "#-12345", "pale"}) {
    EXPECT_FALSE(Color::Parse(wrong)) << wrong;
  }
}

TEST(MathTest, RectanglesThatDoNotMeetHaveAnEmptyIntersection) {
  EXPECT_EQ(Intersection({0, 0, 10, 10}, {5, 6, 10, 10}), (Rect{5, 6, 5, 4}));
  EXPECT_TRUE(Intersection({0, 0, 10, 10}, {20, 0, 5, 5}).IsEmpty());
}

}  // namespace
}  // namespace engine
