#include "engine/motion/ValueTween.h"

#include <gtest/gtest.h>

#include "engine/motion/Sequence.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

class Thing final : public Object {};

class TweenTest : public testing::Test {
 protected:
  std::function<void(float)> Write() {
    return [this](float value) { m_Value = value; };
  }
  std::function<void()> Say(std::string text) {
    return [this, text] { m_Said += text; };
  }
  // The value after each of so many frames of a quarter of a second.
  std::vector<float> Watch(int frames) {
    std::vector<float> values;
    for (int i = 0; i < frames; ++i) {
      Frames().Step(0.25);
      values.push_back(m_Value);
    }
    return values;
  }

  std::shared_ptr<Thing> m_Owner = Make<Thing>();
  float m_Value = -1;
  std::string m_Said;
};

using Values = std::vector<float>;

TEST_F(TweenTest, CyclesAndDelays) {
  const struct {
    const char* name;
    TweenSettings settings;
    Values values;
  } cases[] = {
      {"plain", {1, Ease::Linear}, {1, 2, 3, 4, 4}},
      {"default ease", {1}, {1.75f, 3, 3.75f, 4, 4}},
      {"curve", {1, Curve({{0, 0}, {0.5f, 1, 0, 0}, {1, 0}})}, {2.5f, 4, 2.5f, 0, 0}},
      {"delays", {0.5f, Ease::Linear, 0.5f, 0.25f, 2}, {-1, 0, 2, 4, 0, 0, 0, 2, 4, 4}},
      {"restart", {0.5f, Ease::Linear, 0, 0, 2}, {2, 0, 2, 4, 4}},
      {"yoyo", {0.5f, Ease::InQuad, 0, 0, 2, CycleMode::Yoyo}, {1, 4, 3, 0, 0}},
      {"rewind", {0.5f, Ease::InQuad, 0, 0, 2, CycleMode::Rewind}, {1, 4, 1, 0, 0}},
      {"incremental", {0.5f, Ease::Linear, 0, 0, 2, CycleMode::Incremental}, {2, 4, 6, 8, 8}},
      {"endless", {0.5f, Ease::Linear, 0, 0, -1}, {2, 0, 2, 0, 2}},
      {"no time", {}, {4, 4}},
      {"no time for ever", {.cycles = -1}, {4, 4}},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.name);
    m_Value = -1;
    const Tween tween = TweenValue(*m_Owner, 0, 4, test.settings, Write());
    EXPECT_EQ(Watch(int(test.values.size())), test.values);
    EXPECT_EQ(tween.IsAlive(), test.name == std::string("endless"));
    tween.Stop();
  }
}

TEST_F(TweenTest, BeginsInTheFrameInWhichItIsMadeAndReadsItsStartThen) {
  m_Value = 8;
  const Connection connection = Frames().On(FramePhase::Components).Connect([this] {
    if (!m_Said.empty()) return;
    m_Said = "made";
    ValueTween<float>(*m_Owner, [this] { return m_Value; }, Write(), 0, {1, Ease::Linear});
    m_Value = 4;
  });
  EXPECT_EQ(Watch(5), Values({4, 3, 2, 1, 0}));
  Connection(connection).Disconnect();
}

TEST_F(TweenTest, HandlesPauseHurryCompleteAndStop) {
  Tween tween = TweenValue(*m_Owner, 0, 8, {2, Ease::Linear}, Write()).OnEnd(Say("end"));
  EXPECT_EQ(Watch(1), Values({1}));
  tween.Pause();
  EXPECT_EQ(Watch(2), Values({1, 1}));
  tween.Resume();
  tween.SetTimeScale(2);
  EXPECT_EQ(Watch(2), Values({3, 5}));
  tween.Complete();
  EXPECT_EQ(m_Value, 8);
  EXPECT_EQ(m_Said, "end");
  EXPECT_FALSE(tween.IsAlive());
  tween.Complete();
  EXPECT_EQ(m_Said, "end");

  tween = TweenValue(*m_Owner, 0, 8, {2, Ease::Linear}, Write()).OnEnd(Say("never"));
  const Task<> ended = tween.Ended();
  Watch(1);
  tween.Stop();
  EXPECT_TRUE(ended.IsFinished());
  EXPECT_EQ(Watch(1), Values({1}));
  EXPECT_EQ(m_Said, "end");
  Tween().Complete();  // an empty one has ended
  EXPECT_TRUE(Tween().Ended().IsFinished());
}

TEST_F(TweenTest, EndsWithItsOwnerAndWhoWaitsGoesOn) {
  const auto run = [](std::shared_ptr<Thing> owner, std::string* said) -> Task<> {
    co_await TweenValue(*owner, 0, 1, {0.5f}, [](float) {});
    *said += "first ";
    co_await TweenValue(*owner, 0, 1, {0.5f}, [](float) {}).OnEnd([said] { *said += "wrong "; });
    *said += "second";
  };
  const Task<> task = run(m_Owner, &m_Said);
  Watch(2);
  EXPECT_EQ(m_Said, "first ");
  m_Owner->Destroy();
  Watch(1);
  EXPECT_EQ(m_Said, "first second");
}

TEST_F(TweenTest, StopAllStopsWhatTheObjectOwns) {
  const auto other = Make<Thing>();
  const Tween a = TweenValue(*m_Owner, 0, 1, {1}, Write());
  const Sequence b(*m_Owner);
  const Tween c = TweenValue(*other, 0, 1, {1}, Write());
  Tween::StopAll(*m_Owner);
  EXPECT_FALSE(a.IsAlive());
  EXPECT_FALSE(b.IsAlive());
  EXPECT_TRUE(c.IsAlive());
}

TEST_F(TweenTest, AFailingCallbackEndsOnlyItsTween) {
  const LogCapture log;
  TweenValue(*m_Owner, 0, 1, {1}, [](float) { throw std::runtime_error("no coins"); });
  const Tween awaited =
      TweenValue(*m_Owner, 0, 1, {1}, [](float) { throw std::runtime_error("no stars"); });
  const Task<> ended = awaited.Ended();
  TweenValue(*m_Owner, 0, 4, {1, Ease::Linear}, Write());
  EXPECT_EQ(Watch(2), Values({1, 2}));
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"A tween failed: runtime_error: no coins"});
  EXPECT_THROW(ended.Result(), std::runtime_error);
}

TEST_F(TweenTest, UnscaledOnesGoOnWhileTheGameStandsStill) {
  GameClock().SetTimeScale(0);
  float real = 0;
  TweenValue(*m_Owner, 0, 4, {.duration = 1, .ease = Ease::Linear}, Write());
  TweenValue(*m_Owner, 0, 4, {.duration = 1, .ease = Ease::Linear, .unscaled = true},
             [&](float value) { real = value; });
  EXPECT_EQ(Watch(2), Values({0, 0}));
  EXPECT_EQ(real, 2);
  GameClock().SetTimeScale(1);
  m_Owner->Destroy();
}

}  // namespace
}  // namespace engine
