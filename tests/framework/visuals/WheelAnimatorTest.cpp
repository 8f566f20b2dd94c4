#include <gmock/gmock.h>

#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "framework/visuals/wheel/RandomizedNonWheelAnimator.h"
#include "framework/visuals/wheel/WheelAnimator.h"

namespace velmora {
namespace {

class WheelAnimatorTest : public testing::Test {
 protected:
  template <typename T>
  T& Add() {
    T& animator = m_Scene->GetRoot().AddChild().AddComponent<T>();
    animator.Setup(
        12, true, [this](int slice) { m_Completed.push_back(slice); },
        [this](int slice) { m_Shown.push_back(slice); });
    return animator;
  }

  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
  std::vector<int> m_Shown;
  std::vector<int> m_Completed;
};

TEST_F(WheelAnimatorTest, TurnsToTheWantedSlice) {
  WheelAnimator& wheel = Add<WheelAnimator>();
  for (const int target : {0, 7, 7, 11}) {
    m_Shown.clear();
    const engine::Task<int> turn = wheel.Spin(target);
    engine::Frames().Run(4.2);
    EXPECT_FALSE(turn.IsFinished());
    engine::Frames().Run(0.2);
    ASSERT_TRUE(turn.IsFinished());
    EXPECT_EQ(turn.Result(), target);
    EXPECT_EQ(m_Completed.back(), target);
    EXPECT_EQ(m_Shown.back(), target);
    EXPECT_GT(m_Shown.size(), 36u) << "three full turns";
    // Slice after slice goes by; the pointer rests well within the last one.
    const float angle = wheel.GetNode().GetAngle() - 30 * static_cast<float>(target);
    EXPECT_LT(std::abs(std::remainder(angle, 360.0f)), 14);
  }
  wheel.Setup(12, true, nullptr, nullptr);
  EXPECT_EQ(wheel.GetNode().GetAngle(), 0);
}

TEST_F(WheelAnimatorTest, ChoosesAtRandomUntilItIsStopped) {
  RandomizedNonWheelAnimator& wheel = Add<RandomizedNonWheelAnimator>();
  const engine::Task<int> turn = wheel.Spin(3);
  engine::Frames().Run(10);
  EXPECT_FALSE(turn.IsFinished());
  EXPECT_NEAR(m_Shown.size(), 50, 2);
  EXPECT_EQ(std::ranges::adjacent_find(m_Shown), m_Shown.end()) << "another one each time";
  wheel.Stop();
  engine::Frames().Run(0.3);
  ASSERT_TRUE(turn.IsFinished());
  EXPECT_EQ(turn.Result(), m_Shown.back());
  EXPECT_THAT(m_Completed, testing::ElementsAre(m_Shown.back()));
}

}  // namespace
}  // namespace velmora
