#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <utility>
#include <variant>

#include "engine/task/TaskState.h"

namespace engine {

template <typename T>
class TaskPromise;

// A task's state with its value. `void` has an empty one.
template <typename T>
class TaskResult : public TaskState {
 public:
  using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;
  std::optional<Value> value;
};

// The result of a function that may wait; such functions are coroutines on the main thread.
//
//   Task<int> Shop::Buy(std::string id) {
//     co_await Delay(0.3);
//     co_return 1;
//   }
//   int count = co_await shop->Buy("coins");
//   Forget(shop->Buy("coins"));   // nobody waits for it; its failure is logged
//
// A call runs at once up to its first real wait; awaiting what has finished goes on at once. From
// its first wait on, a task keeps the object alive whose member function it runs, and goes on even
// if that object is destroyed meanwhile: test Refs after a wait. Arguments are passed by value, and
// lambdas that are coroutines capture nothing; the compiler checks both.
//
// Copies share one task, and several may wait for it. A default Task<> is a finished one.
template <typename T = void>
class [[nodiscard]] Task {
 public:
  Task() = default;
  explicit Task(TaskResult<T>& state) : m_State(&state) { m_State->Hold(); }
  Task(const Task& other) : m_State(other.m_State) {
    if (m_State) m_State->Hold();
  }
  Task(Task&& other) noexcept : m_State(std::exchange(other.m_State, nullptr)) {}
  Task& operator=(Task other) noexcept {
    std::swap(m_State, other.m_State);
    return *this;
  }
  ~Task() {
    if (m_State) m_State->Drop();
  }

  bool IsFinished() const { return !m_State || m_State->IsFinished(); }
  bool HasFailed() const { return m_State && m_State->Error(); }
  // The value of a finished task; throws its error. The last holder gets the value itself, others
  // a copy.
  T Result() const {
    if constexpr (std::is_void_v<T>) {
      if (m_State) m_State->ThrowError();
    } else {
      if (!m_State) throw std::logic_error("An empty task has no value");
      m_State->ThrowError();
      if constexpr (std::is_copy_constructible_v<T>) {
        if (m_State->Holders() > 1) return *m_State->value;
      }
      return std::move(*m_State->value);
    }
  }

  TaskResult<T>* State() const { return m_State; }

 private:
  TaskResult<T>* m_State = nullptr;
};

// Starts a task that nobody waits for. Its failure is logged with class and place.
template <typename T>
void Forget(const Task<T>& task, std::source_location where = std::source_location::current()) {
  if (task.State()) task.State()->LogErrorWhenFinished(where);
}

// The other end of a task whose result comes from a callback or a later call. The first result
// wins. If it goes before that, the waits on its task end with an error.
template <typename T = void>
class TaskSource {
 public:
  TaskSource() : m_Task(*new TaskResult<T>()) {}
  TaskSource(TaskSource&&) noexcept = default;
  TaskSource& operator=(TaskSource&& other) noexcept {
    std::swap(m_Task, other.m_Task);
    return *this;
  }
  ~TaskSource() {
    if (m_Task.IsFinished() || m_Task.State()->Holders() == 1) return;
    SetError(std::make_exception_ptr(std::runtime_error("Nobody is left who could end this task")));
  }

  const Task<T>& GetTask() const { return m_Task; }
  bool IsFinished() const { return m_Task.IsFinished(); }

  // These run at once who waits for the task. False when it had ended already.
  template <typename... Args>
  bool SetResult(Args&&... args) const {
    if (IsFinished()) return false;
    m_Task.State()->value.emplace(std::forward<Args>(args)...);
    return m_Task.State()->Finish();
  }
  bool SetError(std::exception_ptr error) const { return m_Task.State()->Finish(std::move(error)); }

 private:
  Task<T> m_Task;
};

// Where tasks wait right now, "function (file:line)" each: for tests and testers.
std::vector<std::string> WaitingTasks();

// "ParseError: no such file".
std::string ErrorText(const std::exception_ptr& error);
bool IsCancellation(const std::exception_ptr& error);

}  // namespace engine

#include "engine/task/TaskPromise.h"  // IWYU pragma: export
