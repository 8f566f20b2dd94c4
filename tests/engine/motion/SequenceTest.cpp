#include "engine/motion/Sequence.h"

#include <gtest/gtest.h>

#include "engine/motion/ValueTween.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

class Thing final : public Object {};

class SequenceTest : public testing::Test {
 protected:
  std::function<void()> Say(std::string text) {
    return [this, text] { m_Said += text; };
  }
  Tween Move(float& value, float from, float to, float seconds) {
    return TweenValue(*m_Owner, from, to, {seconds, Ease::Linear},
                      [&value](float now) { value = now; });
  }
  // What was said in each of so many frames of a tenth of a second, parted by "|".
  std::string Listen(int frames) {
    std::string all;
    for (int i = 0; i < frames; ++i) {
      m_Said.clear();
      Frames().Step(0.1);
      all += m_Said + "|";
    }
    return all;
  }

  std::shared_ptr<Thing> m_Owner = Make<Thing>();
  std::string m_Said;
  float m_X = -1, m_Y = -1;
};

TEST_F(SequenceTest, EachPartHasItsTime) {
  Sequence inner(*m_Owner);
  inner.Chain(Say("i")).Wait(0.1f).Chain(Say("j"));
  Sequence sequence(*m_Owner);
  sequence.Chain(Say("a"))
      .Wait(0.2f)
      .Chain(Move(m_X, 0, 1, 0.3f).OnEnd(Say("b")))
      .Group(Move(m_Y, 0, 1, 0.1f).OnEnd(Say("c")))
      .Group(Say("d"))
      .Insert(0.4f, Say("e"))
      .Insert(0.1f, Say("f"))
      .Chain(Say("g"))
      .Chain(inner)
      .Chain(Say("k"));
  sequence.OnEnd(Say("!"));
  EXPECT_FLOAT_EQ(float(sequence.Length()), 0.6f);
  EXPECT_EQ(Listen(7), "af|d|c|e|bgi|jk!||");
  EXPECT_EQ(m_X, 1);
  EXPECT_FALSE(sequence.IsAlive());
}

TEST_F(SequenceTest, OneLongFrameKeepsTheOrder) {
  Sequence sequence(*m_Owner);
  sequence.Chain(Move(m_X, 0, 5, 0.1f))
      .Chain([this] { m_Said += "at " + std::to_string(int(m_X)); })
      // Reads its start when it begins, not when it was made.
      .Chain(ValueTween<float>(
          *m_Owner, [this] { return m_X; }, [this](float x) { m_X = x; }, 7, {0.1f, Ease::Linear}))
      .Chain(Say(" end"));
  Frames().Step(0.15);
  EXPECT_FLOAT_EQ(m_X, 6);
  Frames().Step(0.3);
  EXPECT_EQ(m_Said, "at 5 end");
  EXPECT_EQ(m_X, 7);
}

TEST_F(SequenceTest, CyclesStartAnewOrComeBack) {
  const auto fill = [this](Sequence& sequence) {
    sequence.Chain(Move(m_X, 0, 1, 0.1f)).Chain(Say("a")).Chain(Move(m_Y, 0, 1, 0.1f));
  };
  Sequence again(*m_Owner, {.cycles = 2});
  fill(again);
  EXPECT_EQ(Listen(1), "a|");
  EXPECT_EQ(Listen(1), "|");
  EXPECT_EQ(m_X, 0);  // the whole has gone back to its start
  EXPECT_EQ(m_Y, 0);
  EXPECT_EQ(Listen(3), "a|||");
  EXPECT_EQ(m_X + m_Y, 2);

  Sequence back(*m_Owner, {.cycles = 2, .mode = CycleMode::Yoyo});
  fill(back);
  EXPECT_EQ(Listen(3), "a|||");
  EXPECT_EQ(m_X, 1);
  EXPECT_NEAR(m_Y, 0, 1e-6f);
  EXPECT_EQ(Listen(1), "|");
  EXPECT_EQ(m_X, 0);
  EXPECT_FALSE(back.IsAlive());
}

TEST_F(SequenceTest, CompleteRunsWhatIsLeftAndStopDoesNot) {
  const auto make = [this] {
    Sequence sequence(*m_Owner, {.cycles = 2});
    sequence.Chain(Say("a")).Chain(Move(m_X, 0, 1, 1)).Chain(Say("b"));
    sequence.Pause();
    return sequence;
  };
  Sequence sequence = make();
  EXPECT_EQ(Listen(2), "||");  // made paused
  sequence.Resume();
  EXPECT_EQ(Listen(1), "a|");
  m_Said.clear();
  sequence.Complete();
  EXPECT_EQ(m_Said, "bab");
  EXPECT_EQ(m_X, 1);

  sequence = make();
  const Tween part = Move(m_Y, 0, 1, 1);
  sequence.Insert(0, part);
  sequence.Resume();
  const Task<> ended = sequence.Ended(), partEnded = part.Ended();
  Listen(5);
  sequence.Stop();
  EXPECT_TRUE(ended.IsFinished());
  EXPECT_TRUE(partEnded.IsFinished());
  EXPECT_EQ(Listen(20), std::string(20, '|'));
  EXPECT_FLOAT_EQ(m_X, 0.5f);
}

TEST_F(SequenceTest, ACallMayStopItsOwnSequence) {
  Sequence sequence(*m_Owner);
  sequence.Chain(Say("a")).Chain([&] { sequence.Stop(); }).Chain(Say("b"));
  EXPECT_EQ(Listen(2), "a||");
}

TEST_F(SequenceTest, EndlessPartsRunOnAndNothingFollowsThem) {
  const LogCapture log;
  Sequence sequence(*m_Owner);
  sequence.Wait(0.1f)
      .Chain(TweenValue(*m_Owner, 0, 1, {.duration = 0.2f, .ease = Ease::Linear, .cycles = -1},
                        [this](float x) { m_X = x; }))
      .Chain(Say("never"));
  EXPECT_EQ(log.Lines().size(), 1u);
  EXPECT_EQ(Listen(10), std::string(10, '|'));
  EXPECT_FLOAT_EQ(m_X, 0.5f);
  sequence.Complete();
  EXPECT_EQ(m_X, 1);
  EXPECT_FALSE(sequence.IsAlive());
}

}  // namespace
}  // namespace engine
