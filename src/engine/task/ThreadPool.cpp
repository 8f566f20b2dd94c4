#include "engine/task/ThreadPool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

constexpr size_t kThreads = 4;

class ThreadPool {
 public:
  void Post(std::function<void()> function) {
    {
      std::lock_guard lock(m_Mutex);
      m_Functions.push_back(std::move(function));
      if (m_Threads.size() < kThreads) m_Threads.emplace_back([this] { Work(); });
    }
    m_Changed.notify_one();
  }

  void Finish() {
    std::unique_lock lock(m_Mutex);
    m_Finished.wait(lock, [this] { return m_Functions.empty() && m_Running == 0; });
  }

  void Stop() {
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
  void Work() {
    std::unique_lock lock(m_Mutex);
    while (true) {
      m_Changed.wait(lock, [this] { return m_IsStopping || !m_Functions.empty(); });
      if (m_Functions.empty()) return;
      auto function = std::move(m_Functions.front());
      m_Functions.pop_front();
      ++m_Running;
      lock.unlock();
      LogFailure([&] { function(); }, "A call on the thread pool failed");
      function = nullptr;
      lock.lock();
      if (--m_Running == 0) m_Finished.notify_all();
    }
  }

  std::mutex m_Mutex;
  std::condition_variable m_Changed, m_Finished;
  std::deque<std::function<void()>> m_Functions;
  std::vector<std::thread> m_Threads;
  int m_Running = 0;
  bool m_IsStopping = false;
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
void StopThreadPool() { Pool().Stop(); }
void FinishPoolWork() { Pool().Finish(); }

}  // namespace engine
