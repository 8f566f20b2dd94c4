#include "framework/animation/AnimationQueueProcessor.h"

#include <gtest/gtest.h>

#include "engine/time/FrameLoop.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Make;

class AnimationQueueProcessorTest : public testing::Test {
 protected:
  void SetUp() override {
    m_Queue->OnAnimationStart.Connect([this](const IAnimationTask&) { m_Steps += "start "; });
    m_Queue->OnAnimationFinish.Connect([this](const IAnimationTask&) { m_Steps += "finish "; });
  }
  std::shared_ptr<IAnimationTask> Play(std::shared_ptr<AnimationCommand> command,
                                       const std::string& name, float unskippable = 0) {
    auto task = m_Queue->PlayAnimation(std::move(command), {unskippable});
    task->OnComplete([this, name] { m_Steps += name + " "; });
    return task;
  }
  std::string Steps() { return std::exchange(m_Steps, {}); }

  std::shared_ptr<AnimationQueueProcessor> m_Queue = Make<AnimationQueueProcessor>();
  std::string m_Steps;
};

std::shared_ptr<AnimationCommand> Wait(double seconds) {
  return Make<DelayAnimationCommand>(seconds);
}

TEST_F(AnimationQueueProcessorTest, PlaysOneAfterAnother) {
  const auto first = Play(Wait(0.2), "a");
  const auto second = Play(Wait(0.2), "b");
  EXPECT_EQ(Steps(), "start ");
  engine::Frames().Step(0.2);
  EXPECT_EQ(Steps(), "finish start a ");
  EXPECT_TRUE(first->Finished());
  EXPECT_FALSE(second->Finished());
  engine::Frames().Step(0.2);
  EXPECT_EQ(Steps(), "finish b ");
  Play(AnimationCommand::Empty(), "c");  // over before anybody could ask to be told
  EXPECT_EQ(Steps(), "start finish c ");
}

TEST_F(AnimationQueueProcessorTest, SkipsTheFirstAndReleasesWhoWaitsForTheOthers) {
  const auto first = Play(Wait(9), "a");
  const auto second = Play(Make<CallbackCommand>([this] { m_Steps += "called "; }), "b");
  const engine::Task<> waiting = second->WaitForComplete();
  m_Queue->ForceComplete();
  EXPECT_TRUE(waiting.IsFinished());
  engine::Frames().Step(0.01);
  EXPECT_TRUE(first->Finished());
  EXPECT_EQ(Steps(), "start finish a ");
  Play(AnimationCommand::Empty(), "c");
  EXPECT_EQ(Steps(), "start finish c ");
}

TEST_F(AnimationQueueProcessorTest, FailuresReachWhoWaitsAndNothingElse) {
  const auto failing = Make<CallbackCommand>([] { throw std::runtime_error("no reels"); });
  const auto first = Play(failing, "a");
  EXPECT_THROW(first->WaitForComplete().Result(), std::runtime_error);
  const auto second = Play(Wait(0.1), "b");
  second->OnComplete([] { throw std::runtime_error("no popup"); });
  Play(Wait(0.1), "c");
  engine::Frames().Step(0.1);
  EXPECT_THROW(second->WaitForComplete().Result(), std::runtime_error);
  engine::Frames().Step(0.1);
  EXPECT_EQ(Steps(), "start finish a start finish start finish c ");

  const LogCapture log;
  EXPECT_TRUE(Play(nullptr, "d")->Finished());
  EXPECT_EQ(log.Lines(),
            std::vector<std::string>{"Animation Command is null. Command is not played"});
}

TEST_F(AnimationQueueProcessorTest, NothingPlaysOnWhenItsPlaceIsGone) {
  const auto loop = [](int guaranteed) {
    return Make<LoopedAnimationCommand>(Wait(1), -1, guaranteed);
  };
  const std::shared_ptr<AnimationCommand> endless[] = {
      loop(0), loop(5), Make<SequenceAnimationCommand>([&] {
        return AnimationCommands{Wait(0.1), loop(5)};
      }),
      Make<ParallelAnimationCommand>(AnimationCommands{loop(5)},
                                     ParallelOptions{.skippable = false})};
  for (const auto& command : endless) {
    m_Queue = Make<AnimationQueueProcessor>();
    const auto current = m_Queue->PlayAnimation(command, {.UnskipableTime = 9});
    const auto queued = m_Queue->PlayAnimation(Wait(1));
    m_Queue = nullptr;
    for (int i = 0; i < 3; ++i) engine::Frames().Step(0.01);
    EXPECT_TRUE(current->Finished());
    EXPECT_TRUE(queued->Finished());
  }
}

TEST_F(AnimationQueueProcessorTest, ACallbackAtTheEndMaySetAnother) {
  const auto task = m_Queue->PlayAnimation(Wait(0.1));
  task->OnComplete([&, text = std::string(100, 'x')] {
    task->OnComplete([this] { m_Steps += "second "; });
    m_Steps += text.substr(99) + " ";
  });
  engine::Frames().Step(0.1);
  EXPECT_EQ(Steps(), "start finish x second ");
}

TEST_F(AnimationQueueProcessorTest, AnAnimationMayBeProtectedAtItsStart) {
  const auto task = Play(Wait(9), "a", 0.5f);
  task->OnForceComplete([this] { m_Steps += "skip "; });
  engine::Frames().Step(0.3);
  m_Queue->ForceComplete();
  engine::Frames().Step(0.3);
  EXPECT_FALSE(task->Finished());
  m_Queue->ForceComplete();
  engine::Frames().Step(0.01);
  EXPECT_EQ(Steps(), "start skip finish a ");
}

}  // namespace
}  // namespace velmora
