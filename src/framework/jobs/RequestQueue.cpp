#include "framework/jobs/RequestQueue.h"

#include "engine/task/Cancellation.h"

namespace velmora {

engine::Task<> RequestQueue::Add(Request request) {
  const auto entry = std::make_shared<Entry>(std::move(request));
  m_Entries.push_back(entry);
  const engine::Task<> done = entry->done.GetTask();
  if (!m_IsWorking) Forget(Work());
  return done;
}

engine::Task<> RequestQueue::Work() {
  const int run = ++m_Run;
  m_IsWorking = true;
  const std::shared_ptr<void> claim = m_Claim ? m_Claim() : nullptr;
  while (!m_Entries.empty()) {
    const std::shared_ptr<Entry> entry = m_Entries.front();
    std::exception_ptr error;
    try {
      co_await entry->run();
    } catch (...) {
      // A cancellation too: the requests behind this one have nothing to do with it.
      error = std::current_exception();
    }
    if (run != m_Run) co_return;
    m_Entries.pop_front();
    // These run who waits for the request.
    error ? entry->done.SetError(error) : entry->done.SetResult();
    if (run != m_Run) co_return;
  }
  m_IsWorking = false;
}

void RequestQueue::Cancel() {
  ++m_Run;
  m_IsWorking = false;
  for (const auto& entry : std::exchange(m_Entries, {})) {
    entry->done.SetError(std::make_exception_ptr(engine::Cancelled()));
  }
}

}  // namespace velmora
