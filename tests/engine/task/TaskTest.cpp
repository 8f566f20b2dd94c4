#include "engine/task/Task.h"

#include <gtest/gtest.h>

#include <future>

#include "engine/log/Log.h"
#include "engine/task/ThreadPool.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using Calls = std::vector<std::string>;

Task<int> Double(int value) { co_return 2 * value; }

Task<std::string> Read(std::string path) {
  if (path.empty()) throw std::invalid_argument("no path");
  co_await NextFrame();
  co_return path + "!";
}

class Shop final : public Object {
 public:
  explicit Shop(Calls& calls) : m_Calls(calls) {}
  ~Shop() override { m_Calls.push_back("freed"); }
  Task<> Grant() {
    m_Calls.push_back("paid");
    co_await Delay(0.1);
    m_Calls.push_back("granted");
  }

 private:
  Calls& m_Calls;
};

TEST(TaskTest, RunsAtOnceUpToItsFirstWait) {
  Calls calls;
  auto outer = [](Calls* calls) -> Task<> {
    calls->push_back("begin");
    EXPECT_EQ(co_await Double(4), 8);  // takes no frame
    calls->push_back(co_await Read("coins"));
  };
  const Task<> task = outer(&calls);
  EXPECT_EQ(calls, Calls({"begin"}));
  Frames().Step(0.01);
  EXPECT_EQ(calls, Calls({"begin", "coins!"}));
  EXPECT_TRUE(task.IsFinished());
}

TEST(TaskTest, ManyFinishedWaitsTakeNoStack) {
  auto loop = []() -> Task<int64_t> {
    int64_t sum = 0;
    for (int i = 0; i < 200'000; ++i) sum += co_await Double(i);
    co_return sum;
  };
  EXPECT_EQ(loop().Result(), 39'999'800'000);
}

TEST(TaskTest, ALongChainOfTasksThatHoldEachOtherIsFreed) {
  auto link = [](Task<> previous) -> Task<> { co_await previous; };
  TaskSource<> first;
  Task<> last = first.GetTask();
  for (int i = 0; i < 100'000; ++i) last = link(std::move(last));
  first.SetResult();
  EXPECT_TRUE(last.IsFinished());
}

TEST(TaskTest, KeepsItsObjectToTheEnd) {
  Calls calls;
  auto shop = Make<Shop>(calls);
  Forget(shop->Grant());
  shop->Destroy();
  shop.reset();
  EXPECT_EQ(calls, Calls({"paid"}));
  Frames().Run(0.2);
  EXPECT_EQ(calls, Calls({"paid", "granted", "freed"}));
}

TEST(TaskTest, ErrorsReachWhoWaitsOrTheLog) {
  Calls errors;
  const LogListener before = SetLogListener([&](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) errors.emplace_back(text);
  });
  EXPECT_THROW(Read("").Result(), std::invalid_argument);
  EXPECT_TRUE(errors.empty());
  Forget(Read(""));
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_NE(errors[0].find("invalid_argument: no path"), std::string::npos) << errors[0];
  EXPECT_NE(errors[0].find("TaskTest.cpp:"), std::string::npos) << errors[0];
  {
    const Task<std::string> dropped = Read("");
  }
  EXPECT_EQ(errors.size(), 2u);

  Task<int> orphan;
  {
    TaskSource<int> source;
    orphan = source.GetTask();
  }
  EXPECT_THROW(orphan.Result(), std::runtime_error);
  SetLogListener(before);
}

TEST(TaskTest, SeveralWaitForOneTaskInOrder) {
  Calls calls;
  TaskSource<std::string> source;
  auto wait = [](Task<std::string> task, Calls* calls, std::string name) -> Task<> {
    calls->push_back(name + co_await task);
  };
  const std::vector<Task<>> waiting = {wait(source.GetTask(), &calls, "a"),
                                       wait(source.GetTask(), &calls, "b"),
                                       wait(source.GetTask(), &calls, "c")};
  EXPECT_EQ(WaitingTasks().size(), 3u);
  EXPECT_TRUE(source.SetResult("1"));
  EXPECT_FALSE(source.SetResult("2"));
  EXPECT_EQ(calls, Calls({"a1", "b1", "c1"}));
}

TEST(TaskTest, WaitsFollowTheClock) {
  const Task<> frame = NextFrame();
  const Task<> delay = Delay(0.3);
  const Task<> real = DelayReal(0.1);
  CancellationSource cancel;
  const Task<> cancelled = Until([] { return false; }, cancel.Token());

  GameClock().SetTimeScale(0);
  Frames().Step(0.1);
  EXPECT_TRUE(frame.IsFinished());
  EXPECT_TRUE(real.IsFinished());
  GameClock().SetTimeScale(1);
  Frames().Step(0.1);
  Frames().Step(0.1);
  EXPECT_FALSE(delay.IsFinished());
  EXPECT_FALSE(cancelled.IsFinished());
  cancel.Cancel();
  Frames().Step(0.1);
  EXPECT_TRUE(delay.IsFinished());
  EXPECT_THROW(cancelled.Result(), Cancelled);
}

TEST(TaskTest, WhenAllAndWhenAny) {
  TaskSource<> a, b;
  const Task<> all = WhenAll({a.GetTask(), b.GetTask()});
  b.SetResult();
  EXPECT_FALSE(all.IsFinished());
  a.SetError(std::make_exception_ptr(std::runtime_error("lost")));
  EXPECT_THROW(all.Result(), std::runtime_error);

  // The loser must not go on asking somebody who has gone.
  int asked = 0;
  CancellationSource losers;
  const Task<size_t> any = WhenAny(
      {Until([&] { return ++asked, false; }, losers.Token()), NextFrame(losers.Token())}, losers);
  Frames().Step(0.01);
  Frames().Step(0.01);
  EXPECT_EQ(any.Result(), 1u);
  const int askedBefore = asked;
  Frames().Step(0.01);
  EXPECT_EQ(asked, askedBefore);
}

TEST(TaskTest, PoolResultsArriveOnTheMainThread) {
  const Task<int> sum = RunOnPool([] { return 3 + 4; });
  const Task<> failing = RunOnPool([] { throw std::runtime_error("disk full"); });
  while (!sum.IsFinished() || !failing.IsFinished()) Frames().Step(0);
  EXPECT_EQ(sum.Result(), 7);
  EXPECT_THROW(failing.Result(), std::runtime_error);
}

TEST(TaskTest, WhatThreadsBringComesInTheOrderOfTheirWork) {
  std::vector<int> arrived;
  std::promise<void> secondIsDone;
  PostToPool([&] {
    secondIsDone.get_future().wait();
    PostToMain([&] { arrived.push_back(1); });
  });
  PostToPool([&] {
    PostToMain([&] { arrived.push_back(2); });
    secondIsDone.set_value();
  });
  FinishPoolWork();
  // A frame that fails before the tasks have their turn.
  Connection failure =
      Frames().On(FramePhase::Components).Connect([] { throw std::runtime_error("no frame"); });
  EXPECT_THROW(Frames().Step(0.01), std::runtime_error);
  failure.Disconnect();
  Frames().Step(0.01);
  EXPECT_EQ(arrived, std::vector({1, 2}));
}

}  // namespace
}  // namespace engine
