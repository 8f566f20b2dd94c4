#include "framework/animation/AnimationCommand.h"

#include <gtest/gtest.h>

#include <functional>

#include "engine/data/EnumNames.h"
#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"
#include "framework/animation/AnimationQueueProcessor.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/animation/TweenSequenceAnimationCommand.h"

namespace velmora {
namespace {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

std::string g_Steps;  // "a0.3": at 0.3 s the callback "a" was called
double g_Start;

double Now() { return engine::GameClock().Now() - g_Start; }

template <typename... Commands>
Command Sequence(Commands... commands) {
  return Make<SequenceAnimationCommand>(AnimationCommands{commands...});
}
Command Note(std::string name) {
  return Make<CallbackCommand>([name] { g_Steps += fmt::format("{}{:.1f} ", name, Now()); });
}
Command Wait(double seconds, AnimationSkipMode mode = AnimationSkipMode::FullySkippable) {
  return Make<DelayAnimationCommand>(seconds, mode);
}

constexpr auto kNever = AnimationSkipMode::NonSkippable;
constexpr auto kRunning = AnimationSkipMode::SkipWhenPlaying;

TEST(AnimationCommandTest, TreesPlayAndAreSkipped) {
  const auto withEnd = [] {
    return Make<SequenceAnimationCommand>(AnimationCommands{Wait(1), Note("a")},
                                          Sequence(Wait(1), Note("b")));
  };
  const auto loop = [](int loops, int guaranteed, int until) {
    auto left = std::make_shared<int>(until);
    return Make<LoopedAnimationCommand>(Sequence(Wait(0.5), Note("a")), loops, guaranteed,
                                        [left] { return --*left == 0; });
  };
  struct Case {
    const char* name;
    std::function<Command()> make;
    std::vector<double> skips;  // when it is force-completed; 0: before it plays
    const char* steps;
  };
  const Case cases[] = {
      {"sequence", [] { return Sequence(Wait(1), Note("a"), Wait(1)); }, {}, "a1.0 Completed2.0"},
      {"skipped", [] { return Sequence(Wait(1), Note("a"), Wait(1)); }, {0.5}, "a0.5 Cancelled0.5"},
      {"skipped before", [] { return Sequence(Wait(1), Note("a")); }, {0}, "a0.0 Cancelled0.0"},
      {"modes, before",
       [] { return Sequence(Wait(1, kNever), Note("a"), Wait(1, kRunning)); },
       {0},
       "a1.0 Cancelled2.0"},
      {"modes, meanwhile",
       [] { return Sequence(Wait(1, kRunning), Note("a"), Wait(1, kNever)); },
       {0.5},
       "a0.5 Cancelled1.5"},
      {"early out",
       [] {
         auto sequence =
             Make<SequenceAnimationCommand>(AnimationCommands{Wait(1), Note("a"), Wait(1)});
         sequence->OnForceCompleteEarlyOut();
         return sequence;
       },
       {0.5},
       "Cancelled0.5"},
      {"its end is kept", withEnd, {0.5}, "a0.5 b1.5 Cancelled1.5"},
      {"two skips", withEnd, {0.5, 0.7}, "a0.5 b0.7 Cancelled0.7"},
      {"built late",
       [] {
         return Make<SequenceAnimationCommand>([] {
           return AnimationCommands{Wait(1), Note("a")};
         });
       },
       {0},
       "a1.0 Cancelled1.0"},
      {"nothing", [] { return Sequence(nullptr, AnimationCommand::Empty()); }, {}, "Completed0.0"},

      {"parallel",
       [] {
         return Make<ParallelAnimationCommand>(
             AnimationCommands{Sequence(Wait(1), Note("a")), Note("b"), Wait(1.5)});
       },
       {},
       "b0.0 a1.0 Completed1.5"},
      {"parallel that can't be skipped",
       [] {
         return Make<ParallelAnimationCommand>(AnimationCommands{Wait(1)},
                                               ParallelOptions{.skippable = false});
       },
       {0.5},
       "Completed1.0"},
      {"first of a parallel",
       [] {
         return Make<ParallelAnimationCommand>(AnimationCommands{Wait(0.3), Wait(5)},
                                               ParallelOptions{.waitForFirst = true});
       },
       {},
       "Cancelled0.3"},
      {"first, but the others can't be skipped",
       [] {
         return Make<ParallelAnimationCommand>(AnimationCommands{Wait(0.3), Wait(2, kNever)},
                                               ParallelOptions{.waitForFirst = true});
       },
       {},
       "Cancelled2.0"},

      {"loop", [&] { return loop(2, 0, 0); }, {}, "a0.5 a1.0 Completed1.0"},
      {"no loop", [&] { return loop(0, 0, 0); }, {}, "Completed0.0"},
      {"loop until", [&] { return loop(-1, 0, 3); }, {}, "a0.5 a1.0 a1.5 Cancelled1.5"},
      {"loop skipped", [&] { return loop(-1, 1, 0); }, {0.2, 0.7}, "a0.5 a0.7 Cancelled0.7"},

      {"delegate",
       [owner = Make<engine::Object>()] {
         return Make<InvokeDelegateAnimationCommand>(
             *owner, [] { g_Steps += "called "; }, 0.5);
       },
       {0.2},
       "called Cancelled0.5"},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    g_Start = engine::GameClock().Now();
    g_Steps.clear();
    const Command command = test.make();
    std::vector<double> skips = test.skips;
    const auto skip = [&] {
      if (skips.empty() || Now() < skips.front() - 0.01) return;
      skips.erase(skips.begin());
      command->ForceComplete();
    };
    skip();
    const engine::Task<> play = command->PlayAsync();
    for (int frame = 0; frame < 100 && !play.IsFinished(); ++frame) {
      engine::PostToMain(skip);
      engine::Frames().Step(0.1);
    }
    g_Steps += fmt::format("{}{:.1f}", engine::EnumName(command->Status()), Now());
    EXPECT_EQ(g_Steps, test.steps);
  }
}

TEST(AnimationCommandTest, PlaysInItsSkippedFormUntilReset) {
  const Command loop = Make<LoopedAnimationCommand>(Wait(0.1), 2);
  const Command command =
      Sequence(Make<ParallelAnimationCommand>(AnimationCommands{Wait(0.2), Wait(0.1)}), loop);
  command->ForceComplete();
  EXPECT_TRUE(command->PlayAsync().IsFinished());
  EXPECT_TRUE(command->PlayAsync().IsFinished());
  command->Reset();
  EXPECT_EQ(command->Status(), AnimationCommandStatus::Ready);
  const engine::Task<> play = command->PlayAsync();
  engine::Frames().Step(0.2);
  engine::Frames().Step(0.1);
  EXPECT_FALSE(play.IsFinished());
  engine::Frames().Step(0.1);
  EXPECT_TRUE(play.IsFinished());
  EXPECT_EQ(command->Status(), AnimationCommandStatus::Completed);
}

TEST(AnimationCommandTest, WhenOneOfSeveralFailsTheOthersEnd) {
  const Command endless = Make<LoopedAnimationCommand>(Wait(1), -1, 5);
  const Command failing =
      Sequence(Wait(0.1), Make<CallbackCommand>([] { throw std::runtime_error("no reels"); }));
  const engine::Task<> play =
      Make<ParallelAnimationCommand>(AnimationCommands{endless, failing})->PlayAsync();
  engine::Frames().Step(0.1);
  engine::Frames().Step(0.1);
  EXPECT_THROW(play.Result(), std::runtime_error);
  EXPECT_EQ(endless->Status(), AnimationCommandStatus::Cancelled);
}

TEST(AnimationCommandTest, FinishedStepsTakeNoStackAndNoFrame) {
  constexpr int kCount = 100000;
  int calls = 0;
  const Command call = Make<CallbackCommand>([&] { ++calls; });
  const Command sequence =
      Make<SequenceAnimationCommand>(AnimationCommands(kCount, call), AnimationCommand::Empty());
  const Command parallel = Make<ParallelAnimationCommand>(AnimationCommands(kCount, call));
  const Command loop = Make<LoopedAnimationCommand>(call, kCount);
  const Command skipped = Make<SequenceAnimationCommand>(AnimationCommands(kCount, Wait(1)));
  skipped->ForceComplete();
  for (const Command& command : {sequence, parallel, loop, skipped}) {
    EXPECT_TRUE(command->PlayAsync().IsFinished());
  }
  EXPECT_EQ(calls, 3 * kCount);

  // Held up by one that waits, all others end in the frame in which that does.
  const auto queue = Make<AnimationQueueProcessor>();
  queue->PlayAnimation(Wait(0.1));
  std::shared_ptr<IAnimationTask> last;
  for (int i = 0; i < kCount; ++i) last = queue->PlayAnimation(call);
  engine::Frames().Step(0.1);
  EXPECT_TRUE(last->Finished());
}

TEST(AnimationCommandTest, AnEndlessLoopOverNothingRestsAndCanBeSkipped) {
  int rounds = 0;
  const Command loop = Make<LoopedAnimationCommand>([&] {
    ++rounds;
    return Sequence();
  });
  const engine::Task<> play = loop->PlayAsync();
  for (int i = 0; i < 10; ++i) engine::Frames().Step(0.1);
  EXPECT_EQ(rounds, 6);
  loop->ForceComplete();
  engine::Frames().Step(0.1);
  EXPECT_TRUE(play.IsFinished());
}

TEST(AnimationCommandTest, CodeOfADestroyedObjectIsLeftOut) {
  const auto owner = Make<engine::Object>();
  int calls = 0;
  const Command tree =
      Sequence(Make<CallbackCommand>(*owner, [&] { ++calls; }), Wait(0.1),
               Make<CallbackCommand>(*owner, [&] { ++calls; }),
               Make<AsyncCallbackCommand>(*owner, [&] { return ++calls, engine::NextFrame(); }));
  const engine::Task<> play = tree->PlayAsync();
  owner->Destroy();
  engine::Frames().Step(0.1);
  EXPECT_TRUE(play.IsFinished());
  EXPECT_EQ(calls, 1);
}

TEST(AnimationCommandTest, TweensAreCompletedOrHurried) {
  const auto owner = Make<engine::Object>();
  const auto make = [&] { return engine::Sequence(*owner).Wait(4); };
  const Command completed = Make<TweenSequenceAnimationCommand>(make());
  const Command hurried = Make<TweenSequenceAnimationCommand>(make(), 4);
  engine::Frames().Step(0.3);  // they don't run by themselves
  const engine::Task<> first = completed->PlayAsync(), second = hurried->PlayAsync();
  engine::Frames().Step(0.3);
  completed->ForceComplete();
  EXPECT_TRUE(first.IsFinished());
  hurried->ForceComplete();
  hurried->ForceComplete();
  engine::Frames().Step(0.2);
  EXPECT_FALSE(second.IsFinished());
  engine::Frames().Step(0.1);
  EXPECT_TRUE(second.IsFinished());
}

}  // namespace
}  // namespace velmora
