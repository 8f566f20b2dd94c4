#include "engine/task/ThreadPool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <random>
#include <thread>

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

constexpr size_t kThreads = 4;

thread_local int64_t t_CurrentWork = 0;

class ThreadPool {
 public:
  void Post(std::function<void()> function) {
    std::lock_guard lock(m_Mutex);
    Work work{++m_LastWork, std::move(function)};
    if (m_LongestDelay > 0) {
      const int delay = std::uniform_int_distribution(0, m_LongestDelay)(m_Delays);
      m_Late.push_back({std::move(work), delay});
    } else {
      Begin(std::move(work));
    }
  }

  void SlowDown(int frames, unsigned seed) {
    static const auto connection = Frames().On(FramePhase::Input).Connect([this] { BeginLate(1); });
    std::lock_guard lock(m_Mutex);
    m_LongestDelay = frames;
    m_Delays.seed(seed);
  }

  void Finish() {
    std::unique_lock lock(m_Mutex);
    m_Finished.wait(lock, [this] { return m_Work.empty() && m_Running == 0; });
  }

  void Stop() {
    BeginLate(m_LongestDelay + 1);
    std::vector<std::thread> threads;
    {
      std::lock_guard lock(m_Mutex);
      m_IsStopping = true;
      threads.swap(m_Threads);
    }
    m_Changed.notify_all();
    for (std::thread& thread : threads) thread.join();
    m_IsStopping = false;
  }

 private:
  struct Work {
    int64_t number;
    std::function<void()> function;
  };
  struct Late {
    Work work;
    int frames;
  };

  void Begin(Work work) {
    m_Work.push_back(std::move(work));
    if (m_Threads.size() < kThreads) m_Threads.emplace_back([this] { DoWork(); });
    m_Changed.notify_one();
  }

  void BeginLate(int frames) {
    std::lock_guard lock(m_Mutex);
    for (Late& late : m_Late) {
      if ((late.frames -= frames) < 0) Begin(std::move(late.work));
    }
    std::erase_if(m_Late, [](const Late& late) { return late.frames < 0; });
  }

  void DoWork() {
    std::unique_lock lock(m_Mutex);
    while (true) {
      m_Changed.wait(lock, [this] { return m_IsStopping || !m_Work.empty(); });
      if (m_Work.empty()) return;
      Work work = std::move(m_Work.front());
      m_Work.pop_front();
      ++m_Running;
      lock.unlock();
      t_CurrentWork = work.number;
      LogFailure([&] { work.function(); }, "A call on the thread pool failed");
      work.function = nullptr;
      lock.lock();
      if (--m_Running == 0) m_Finished.notify_all();
    }
  }

  std::mutex m_Mutex;
  std::condition_variable m_Changed, m_Finished;
  std::deque<Work> m_Work;
  int64_t m_LastWork = 0;
  std::vector<std::thread> m_Threads;
  int m_Running = 0;
  bool m_IsStopping = false;

  std::vector<Late> m_Late;
  int m_LongestDelay = 0;
  std::minstd_rand m_Delays;
};

ThreadPool& Pool() {
  // Never destroyed: what is freed at the very end of the program may still come here.
  static ThreadPool& pool = *new ThreadPool;
  static const struct Ending {
    ~Ending() { pool.Stop(); }
  } ending;
  return pool;
}

}  // namespace

void PostToPool(std::function<void()> function) { Pool().Post(std::move(function)); }
int64_t CurrentPoolWork() { return t_CurrentWork; }
void StopThreadPool() { Pool().Stop(); }
void FinishPoolWork() { Pool().Finish(); }
void SlowPoolDown(int frames, unsigned seed) { Pool().SlowDown(frames, seed); }

}  // namespace engine
