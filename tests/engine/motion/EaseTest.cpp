#include "engine/motion/Ease.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/motion/Gradient.h"

namespace engine {
namespace {

TEST(EaseTest, EveryEaseBeginsAtZeroAndEndsAtOneWithoutAJump) {
  for (int number = -1; number <= 31; ++number) {
    const auto ease = static_cast<Ease>(number);
    SCOPED_TRACE(EnumName(ease));
    EXPECT_EQ(Evaluate(ease, 0), 0);
    EXPECT_EQ(Evaluate(ease, 1), 1);
    for (int i = 0; i < 1000; ++i) {
      ASSERT_NEAR(Evaluate(ease, i / 1000.0f), Evaluate(ease, (i + 1) / 1000.0f), 0.05f) << i;
    }
  }
  EXPECT_EQ(static_cast<int>(Ease::InOutBounce), 31);
}

TEST(EaseTest, KnownValues) {
  struct Case {
    Ease ease;
    float t, value;
  };
  const Case cases[] = {
      {Ease::Default, 0.5f, 0.75f},        {Ease::Custom, 0.3f, 0.3f},
      {Ease::InSine, 0.5f, 0.292893f},     {Ease::OutCubic, 0.25f, 0.578125f},
      {Ease::InOutQuad, 0.25f, 0.125f},    {Ease::OutQuint, 0.5f, 0.96875f},
      {Ease::InExpo, 0.5f, 0.03125f},      {Ease::OutCirc, 0.5f, 0.866025f},
      {Ease::OutElastic, 0.5f, 1.015625f}, {Ease::InOutElastic, 0.25f, 0.0119697f},
      {Ease::OutBack, 0.5f, 1.087698f},    {Ease::InOutBack, 0.25f, -0.0996818f},
      {Ease::InBounce, 0.25f, 0.027344f},  {Ease::OutBounce, 0.6f, 0.7725f},
  };
  for (const Case& test : cases) {
    EXPECT_NEAR(Evaluate(test.ease, test.t), test.value, 1e-5f) << EnumName(test.ease);
  }
}

TEST(EaseTest, CurvesRunThroughTheirKeysWithTheGivenOrSmoothSlopes) {
  const auto curve = FromJson<Curve>(R"({"Keys": [[1, 2], [0, 0, 0, 0], [2, 1, 0, 0]]})", "test");
  EXPECT_EQ(curve.Length(), 2);
  const std::pair<float, float> values[] = {{-1, 0},      {0, 0}, {0.5f, 1}, {1, 2},
                                            {1.5f, 1.5f}, {2, 1}, {9, 1}};
  for (const auto& [time, value] : values) EXPECT_FLOAT_EQ(curve.At(time), value) << time;
  for (int i = 0; i <= 100; ++i) EXPECT_LE(curve.At(i / 50.0f), 2);  // no overshoot at its top

  EXPECT_FLOAT_EQ(Curve::Line(1, 3).At(0.25f), 1.5f);
  EXPECT_FLOAT_EQ(Curve::FlatEnds().At(0.25f), 0.15625f);
  EXPECT_EQ(Curve().At(1), 0);
  EXPECT_FLOAT_EQ(Easing(Ease::Custom, curve).At(0.5f), 1);
  EXPECT_FLOAT_EQ(Easing(Ease::Linear, curve).At(0.25f), 0.25f);
}

TEST(EaseTest, GradientsMixTheirColours) {
  const auto gradient = FromJson<Gradient>(
      R"({"Keys": [[0, "#FF0000"], [1, {"r": 0, "g": 1, "b": 0, "a": 0}]]})", "test");
  EXPECT_EQ(gradient.At(-1), Color(1, 0, 0, 1));
  EXPECT_EQ(gradient.At(0.5f), Color(0.5f, 0.5f, 0, 0.5f));
  EXPECT_EQ(gradient.At(1), Color(0, 1, 0, 0));
}

}  // namespace
}  // namespace engine
