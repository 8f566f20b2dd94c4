#include "engine/task/Waits.h"

#include <chrono>
#include <cmath>
#include <map>
#include <mutex>

#include "engine/log/LogFailure.h"
#include "engine/task/ThreadPool.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr std::chrono::microseconds kLongWork{1200};  // a quarter of what a frame may take at most

// Something that is asked once a frame whether it is over.
class Wait : public TaskResult<void> {
 public:
  explicit Wait(CancellationToken token) : m_Token(std::move(token)) {}

  void AskAndFinish() {
    if (m_Token.IsCancelled()) {
      Finish(std::make_exception_ptr(Cancelled()));
      return;
    }
    try {
      if (!IsOver()) return;
    } catch (...) {
      Finish(std::current_exception());
      return;
    }
    Finish();
  }

 protected:
  virtual bool IsOver() = 0;

 private:
  CancellationToken m_Token;
};

class FrameWait final : public Wait {
 public:
  using Wait::Wait;

 private:
  bool IsOver() override { return true; }
};

class TimeWait final : public Wait {
 public:
  TimeWait(double seconds, bool isReal, CancellationToken token)
      : Wait(std::move(token)), m_IsReal(isReal) {
    m_End = Time() + std::floor(seconds * 1000 + 1e-3) / 1000;
  }

 private:
  // Sums of frame times fall short by a rounding error; that must not cost a frame.
  static constexpr double kTolerance = 1e-6;
  double Time() const { return m_IsReal ? GameClock().RealNow() : GameClock().Now(); }
  bool IsOver() override { return Time() >= m_End - kTolerance; }

  bool m_IsReal;
  double m_End;
};

class TestWait final : public Wait {
 public:
  TestWait(std::function<bool()> test, CancellationToken token)
      : Wait(std::move(token)), m_Test(std::move(test)) {}

 private:
  bool IsOver() override { return m_Test(); }
  std::function<bool()> m_Test;
};

class WaitQueue {
 public:
  WaitQueue() {
    Frames().On(FramePhase::Input).Connect([this] { TakePosted(); });
    Frames().On(FramePhase::Tasks).Connect([this] { Run(); });
  }

  Task<> Add(Wait& wait) {
    Task<> task(wait);
    m_Waits.push_back({task, &wait});
    return task;
  }

  void Post(std::function<void()> function) {
    std::lock_guard lock(m_Mutex);
    m_Posted.emplace(CurrentPoolWork(), std::move(function));
  }

  void Limit(bool isLimited) { m_IsLimited = isLimited; }
  bool HasWorkedLong() const { return m_IsLimited && SteadyClock::now() - m_Begin > kLongWork; }
  // One of those who wait goes on in each frame, or on a slow device none ever would.
  bool TakeTurn() { return !std::exchange(m_IsTurnTaken, true); }

  void EndAll() {
    StopThreadPool();
    // What ends may begin new waits: a few rounds settle that, an endless retry is cut off.
    for (int round = 0; round < 100; ++round) {
      TakePosted();
      if (m_Waits.empty() && m_PostedTurn.empty()) break;
      RunPosted();
      for (const Entry& entry : std::exchange(m_Waits, {})) {
        entry.wait->Finish(std::make_exception_ptr(Cancelled()));
      }
      StopThreadPool();
    }
  }

 private:
  struct Entry {
    Task<> task;
    Wait* wait;
  };

  void Run() {
    m_Begin = SteadyClock::now();
    m_IsTurnTaken = false;
    RunPosted();
    // Waits that begin meanwhile come behind these and have their first turn in the next frame.
    m_Turn.swap(m_Waits);
    for (Entry& entry : m_Turn) {
      // Nobody but this list holds it: whoever waited has gone, and what it asks may have too.
      if (entry.wait->Holders() == 1)
        entry.task = {};
      else
        entry.wait->AskAndFinish();
    }
    std::erase_if(m_Turn, [](const Entry& entry) { return entry.task.IsFinished(); });
    m_Turn.insert(m_Turn.end(), std::make_move_iterator(m_Waits.begin()),
                  std::make_move_iterator(m_Waits.end()));
    m_Waits.swap(m_Turn);
    m_Turn.clear();
  }

  // As a frame begins: what comes later has its turn in the next, however fast the threads are.
  void TakePosted() {
    std::lock_guard lock(m_Mutex);
    m_PostedTurn.merge(m_Posted);
  }

  void RunPosted() {
    for (const auto& [work, function] : m_PostedTurn) {
      LogFailure([&] { function(); }, "A call posted to the main thread failed");
    }
    m_PostedTurn.clear();
  }

  std::vector<Entry> m_Waits;
  std::vector<Entry> m_Turn;
  std::mutex m_Mutex;
  // In the order in which their work on the pool began, not in that in which it ended.
  std::multimap<int64_t, std::function<void()>> m_Posted;
  std::multimap<int64_t, std::function<void()>> m_PostedTurn;
  SteadyClock::time_point m_Begin;
  bool m_IsLimited = false;
  bool m_IsTurnTaken = false;
};

WaitQueue& Queue() {
  // Never destroyed: threads may post to it while the program ends.
  static WaitQueue& queue = *new WaitQueue();
  return queue;
}
// Made before there are threads: the first to post would else change the frame under way.
[[maybe_unused]] const WaitQueue& g_EarlyQueue = Queue();

struct AllState {
  TaskSource<> all;
  size_t missing;
};

Task<> CountWhenEnded(Task<> task, std::shared_ptr<AllState> state) {
  try {
    co_await task;
  } catch (...) {
    state->all.SetError(std::current_exception());
  }
  if (--state->missing == 0) state->all.SetResult();
}

Task<> NameWhenEnded(Task<> task, size_t index, std::shared_ptr<TaskSource<size_t>> first) {
  try {
    co_await task;
    first->SetResult(index);
  } catch (...) {
    first->SetError(std::current_exception());
  }
}

}  // namespace

Task<> NextFrame(CancellationToken token) { return Queue().Add(*new FrameWait(std::move(token))); }

Task<> GiveWay() {
  while (Queue().HasWorkedLong()) {
    co_await NextFrame();
    if (Queue().TakeTurn()) co_return;
  }
}
void LimitTasks(bool isLimited) { Queue().Limit(isLimited); }

Task<> Delay(double seconds, CancellationToken token) {
  return Queue().Add(*new TimeWait(seconds, false, std::move(token)));
}

Task<> DelayReal(double seconds, CancellationToken token) {
  return Queue().Add(*new TimeWait(seconds, true, std::move(token)));
}

Task<> Until(std::function<bool()> test, CancellationToken token) {
  if (!token.IsCancelled() && test()) return {};
  return Queue().Add(*new TestWait(std::move(test), std::move(token)));
}

Task<> WaitFor(Task<> task, CancellationToken token) {
  co_await Until([&task] { return task.IsFinished(); }, std::move(token));
  co_await task;
}

Task<bool> EndsWithin(Task<> task, double seconds) {
  const double end = GameClock().Now() + seconds;
  co_await Until([&] { return task.IsFinished() || GameClock().Now() >= end; });
  if (!task.IsFinished()) co_return false;
  co_await task;
  co_return true;
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  auto state = std::make_shared<AllState>();
  state->missing = tasks.size();
  if (tasks.empty()) co_return;
  for (Task<>& task : tasks) Forget(CountWhenEnded(std::move(task), state));
  co_await state->all.GetTask();
}

Task<size_t> WhenAny(std::vector<Task<>> tasks, CancellationSource others) {
  if (tasks.empty()) throw std::invalid_argument("WhenAny needs at least one task");
  auto first = std::make_shared<TaskSource<size_t>>();
  for (size_t i = 0; i < tasks.size() && !first->IsFinished(); ++i) {
    Forget(NameWhenEnded(std::move(tasks[i]), i, first));
  }
  const Task<size_t> winner = first->GetTask();
  try {
    co_await winner;
  } catch (...) {
    others.Cancel();
    throw;
  }
  others.Cancel();
  co_return winner.Result();
}

void PostToMain(std::function<void()> function) { Queue().Post(std::move(function)); }

void EndAllWaits() { Queue().EndAll(); }

}  // namespace engine
