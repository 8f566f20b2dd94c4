#include "engine/motion/TweenAnimator.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

class TweenAnimatorTest : public testing::Test {
 protected:
  // The target of each tween is the animator's own node.
  TweenAnimator& Add(std::string json) {
    struct Resolver final : IReferenceResolver {
      std::vector<Object*> Find(std::string_view, std::span<Object* const>) override {
        return {node};
      }
      Node* node;
    } resolver;
    resolver.node = &m_Node;
    auto animator = Make<TweenAnimator>();
    PopulateFromJson(*animator, JsonDocument(json, "test", JsonUse::Content), &resolver);
    m_Node.AddComponent(animator);
    return *animator;
  }
  std::string Watch(int frames) {
    std::string values;
    for (int i = 0; i < frames; ++i) {
      Frames().Step(0.1);
      values += fmt::format("{:.0f},{:.0f} ", m_Node.GetAnchoredPosition().x,
                            m_Node.GetAnchoredPosition().y);
    }
    return values;
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Node = m_Scene->GetRoot().AddChild();
};

constexpr const char* kTweens = R"({"Tweens": [
    {"$type": "ValueTweenSetup", "Target": ".", "Value": "AnchoredX", "StartValue": 0,
     "EndValue": 10, "duration": 0.2, "ease": "Linear"},
    {"$type": "ValueTweenSetup", "Target": ".", "Value": "AnchoredY", "EndValue": 10,
     "duration": 0.2, "ease": "Linear", "startDelay": 0.1, "Chain": true}]})";

TEST_F(TweenAnimatorTest, PlaysBothWaysCompletesAndStops) {
  TweenAnimator& animator = Add(kTweens);
  EXPECT_NEAR(animator.GetLongestDuration(), 0.3f, 1e-6f);
  const Task<> ended = animator.PlaySequence();
  EXPECT_EQ(Watch(6), "5,0 10,0 10,0 10,5 10,10 10,10 ");
  EXPECT_TRUE(ended.IsFinished());
  animator.PlaySequence(2);
  EXPECT_EQ(Watch(1), "10,10 ");
  animator.Stop();
  EXPECT_FALSE(animator.IsPlaying());
  animator.PlayReversed();
  EXPECT_EQ(Watch(1), "5,10 ");
  animator.Complete();
  EXPECT_EQ(Watch(1), "0,10 ");
}

TEST_F(TweenAnimatorTest, PlaysWhileItsNodeIsActive) {
  TweenAnimator& animator = Add(R"({"PlayOnEnable": true, "Tweens": [
      {"$type": "ValueTweenSetup", "Target": ".", "Value": "AnchoredX", "StartValue": 0,
       "EndValue": 10, "duration": 0.2, "ease": "Linear", "cycles": -1, "Mode": "Yoyo"}]})");
  EXPECT_EQ(Watch(5), "5,0 10,0 5,0 0,0 5,0 ");
  m_Node.SetActive(false);
  EXPECT_FALSE(animator.IsPlaying());
  m_Node.SetActive(true);
  EXPECT_EQ(Watch(2), "5,0 10,0 ");

  Add(R"({"CompleteOnDisable": true, "Tweens": [
      {"$type": "ValueTweenSetup", "Target": ".", "Value": "AnchoredY", "EndValue": 10}]})")
      .Play();
  m_Node.SetActive(false);
  EXPECT_EQ(m_Node.GetAnchoredPosition().y, 10);
}

TEST_F(TweenAnimatorTest, ATweenWithoutItsTargetIsLeftOut) {
  TweenAnimator& animator = Add(R"({"Tweens": [
      {"$type": "ValueTweenSetup", "Target": ".", "Value": "Wings"},
      {"$type": "ValueTweenSetup", "Value": "Angle"}]})");
  const LogCapture log;
  animator.Play();
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"A tween can't move Node: there is no Wings"});
}

}  // namespace
}  // namespace engine
