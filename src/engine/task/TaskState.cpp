#include "engine/task/TaskState.h"

#include <array>
#include <string>

#include "engine/log/Log.h"
#include "engine/task/Cancellation.h"
#include "engine/task/Task.h"

namespace engine {
namespace {

CoroutineLife* g_FirstWaiting = nullptr;

std::string Place(std::source_location where) {
  std::string_view file = where.file_name();
  file.remove_prefix(file.rfind('/') + 1);
  return fmt::format("{} ({}:{})", where.function_name(), file, where.line());
}

}  // namespace

std::string ErrorText(const std::exception_ptr& error) {
  if (!error) return "no error";
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& exception) {
    return ClassName(exception) + ": " + exception.what();
  } catch (const Cancelled&) {
    return "cancelled";
  } catch (...) {
    return "unknown error";
  }
}

bool IsCancellation(const std::exception_ptr& error) {
  if (!error) return false;
  try {
    std::rethrow_exception(error);
  } catch (const Cancelled&) {
    return true;
  } catch (...) {
    return false;
  }
}

TaskState::~TaskState() {
  if (!m_Error || m_IsErrorNoticed || IsCancellation(m_Error)) return;
  LogError("A task failed and nobody waited for it: {}", ErrorText(m_Error));
}

void TaskState::ThrowError() {
  if (!m_Error) return;
  m_IsErrorNoticed = true;
  std::rethrow_exception(m_Error);
}

void TaskState::LogErrorWhenFinished(std::source_location where) {
  m_IsForgotten = true;
  m_ForgottenAt = where;
  if (!m_IsFinished || !m_Error || std::exchange(m_IsErrorNoticed, true)) return;
  if (!IsCancellation(m_Error)) LogError("{}, in a task of {}", ErrorText(m_Error), Place(where));
}

void TaskState::AddWaiter(std::coroutine_handle<> waiter) {
  if (m_Waiter) {
    m_MoreWaiters.push_back(waiter);
  } else {
    m_Waiter = waiter;
  }
}

std::coroutine_handle<> TaskState::FinishAndTakeLastWaiter(std::exception_ptr error) {
  m_IsFinished = true;
  m_Error = std::move(error);
  if (m_IsForgotten) LogErrorWhenFinished(m_ForgottenAt);
  std::coroutine_handle<> last = std::exchange(m_Waiter, nullptr);
  const auto more = std::move(m_MoreWaiters);
  for (const std::coroutine_handle<> next : more) {
    last.resume();
    last = next;
  }
  return last;
}

bool TaskState::Finish(std::exception_ptr error) {
  if (m_IsFinished) return false;
  Hold();
  const std::coroutine_handle<> waiter = FinishAndTakeLastWaiter(std::move(error));
  if (waiter) waiter.resume();
  Drop();
  return true;
}

void TaskState::Free(TaskState& state) {
  // Never destroyed, like the list of free memory: objects that go at the program's end hold tasks.
  static std::vector<TaskState*>& dead = *new std::vector<TaskState*>();
  static bool isEmptying = false;
  dead.push_back(&state);
  if (isEmptying) return;
  isEmptying = true;
  while (!dead.empty()) {
    TaskState* next = dead.back();
    dead.pop_back();
    next->DeleteSelf();
  }
  isEmptying = false;
}

void CoroutineLife::BeginWait(std::source_location where) {
  m_WaitsAt = where;
  if (m_HasWaited) return;
  if (m_Owner) {
    m_KeptOwner = m_Owner->weak_from_this().lock();
    if (!m_KeptOwner) {
      throw std::logic_error("A task of " + ClassName(*m_Owner) +
                             " waits, but nobody holds that object: make it with Make<T>() and "
                             "start what waits in OnCreated or later");
    }
  }
  m_HasWaited = true;
  m_Next = g_FirstWaiting;
  if (m_Next) m_Next->m_Previous = this;
  g_FirstWaiting = this;
}

std::shared_ptr<const Object> CoroutineLife::End() noexcept {
  if (std::exchange(m_HasWaited, false)) {
    (m_Previous ? m_Previous->m_Next : g_FirstWaiting) = m_Next;
    if (m_Next) m_Next->m_Previous = m_Previous;
  }
  return std::move(m_KeptOwner);
}

std::vector<std::string> WaitingTasks() {
  std::vector<std::string> places;
  for (const CoroutineLife* life = g_FirstWaiting; life; life = life->m_Next) {
    places.push_back(Place(life->m_WaitsAt));
  }
  return places;
}

#if __has_feature(address_sanitizer)
// The sanitizer must see every one come and go.
void* TaskState::operator new(size_t size) { return ::operator new(size); }
void TaskState::operator delete(void* memory, size_t) { ::operator delete(memory); }
#else
namespace {
constexpr size_t kStep = 64;
constexpr size_t kMostKept = 256;
auto& g_Free = *new std::array<std::vector<void*>, 16>();
size_t IndexOf(size_t size) { return (size + kStep - 1) / kStep; }
}  // namespace

void* TaskState::operator new(size_t size) {
  const size_t index = IndexOf(size);
  if (index >= g_Free.size()) return ::operator new(size);
  auto& free = g_Free[index];
  if (free.empty()) return ::operator new(index* kStep);
  void* memory = free.back();
  free.pop_back();
  return memory;
}

void TaskState::operator delete(void* memory, size_t size) {
  const size_t index = IndexOf(size);
  if (index < g_Free.size() && g_Free[index].size() < kMostKept) {
    g_Free[index].push_back(memory);
  } else {
    ::operator delete(memory);
  }
}
#endif

}  // namespace engine
