#pragma once

#include <string_view>

#include "engine/task/Task.h"

// How the compiler makes a coroutine of a function that returns Task<T>; callers need only Task.h.
namespace engine {

template <typename T>
class AwaitedTask {
 public:
  AwaitedTask(Task<T> task, CoroutineLife& waiter, std::source_location where)
      : m_Task(std::move(task)), m_Waiter(waiter), m_Where(where) {}

  bool await_ready() const { return m_Task.IsFinished(); }
  void await_suspend(std::coroutine_handle<> waiter) {
    m_Waiter.BeginWait(m_Where);
    m_Task.State()->AddWaiter(waiter);
  }
  T await_resume() const { return m_Task.Result(); }

 private:
  Task<T> m_Task;
  CoroutineLife& m_Waiter;
  std::source_location m_Where;
};

template <typename T>
class TaskPromiseBase : public TaskResult<T> {
 public:
  template <typename U>
  void return_value(U&& value) {
    this->value.emplace(std::forward<U>(value));
  }
};

template <>
class TaskPromiseBase<void> : public TaskResult<void> {
 public:
  void return_void() {}
};

template <typename T>
class TaskPromise final : public TaskPromiseBase<T> {
 public:
  // Gets the arguments of the call; a member function's object comes first.
  template <typename... Args>
  explicit TaskPromise(Args&... args) : m_Life(OwnerOf(args...)) {
    this->Hold();  // the running coroutine's own hold, until it ends
  }

  Task<T> get_return_object() { return Task<T>(*this); }
  std::suspend_never initial_suspend() noexcept { return {}; }
  void unhandled_exception() { m_Thrown = std::current_exception(); }

  template <typename U>
  AwaitedTask<U> await_transform(Task<U> task,
                                 std::source_location where = std::source_location::current()) {
    return {std::move(task), m_Life, where};
  }
  // Also takes whatever turns into a task, such as a tween.
  AwaitedTask<void> await_transform(
      Task<> task, std::source_location where = std::source_location::current()) {
    return {std::move(task), m_Life, where};
  }

  struct Final {
    bool await_ready() noexcept { return false; }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> self) noexcept {
      return promise.End();
    }
    void await_resume() noexcept {}
    TaskPromise& promise;
  };
  Final final_suspend() noexcept { return {*this}; }

 private:
  static const Object* OwnerOf() { return nullptr; }
  template <typename First, typename... Others>
  static const Object* OwnerOf(First& first, Others&...) {
    if constexpr (std::is_convertible_v<First*, const Object*>) {
      return &first;
    } else {
      return nullptr;
    }
  }

  std::coroutine_handle<> End() noexcept {
    // Letting go may run destructors: last, and after this frame is of no more use.
    const std::shared_ptr<const Object> owner = m_Life.End();
    const std::coroutine_handle<> waiter = this->FinishAndTakeLastWaiter(std::move(m_Thrown));
    this->Drop();
    return waiter ? waiter : std::noop_coroutine();
  }
  void DeleteSelf() override { std::coroutine_handle<TaskPromise>::from_promise(*this).destroy(); }

  CoroutineLife m_Life;
  std::exception_ptr m_Thrown;
};

// Checked through a function template, which the compiler looks at when the file ends: only then is
// a lambda's type complete.
template <typename First, typename... Others>
void CheckTaskArguments() {
  using Type = std::remove_cvref_t<First>;
  constexpr bool isLambda =
      std::string_view(__PRETTY_FUNCTION__).find("First = (lambda") != std::string_view::npos ||
      std::string_view(__PRETTY_FUNCTION__).find("First = const (lambda") != std::string_view::npos;
  static_assert(!isLambda || std::is_empty_v<Type>,
                "a lambda that is a coroutine must not capture: the lambda is gone after the first "
                "wait, and its captures with it");
  static_assert(!std::is_reference_v<First> || std::is_class_v<Type>,
                "a task takes its arguments by value: they must live as long as it waits");
  static_assert(!(std::is_reference_v<Others> || ...),
                "a task takes its arguments by value: they must live as long as it waits");
}
template <typename... Args>
struct CheckedTaskArguments {
  static constexpr void (*kCheck)() = &CheckTaskArguments<Args...>;
};
template <>
struct CheckedTaskArguments<> {
  static constexpr void (*kCheck)() = nullptr;
};

}  // namespace engine

template <typename T, typename... Args>
struct std::coroutine_traits<engine::Task<T>, Args...> {
  template <auto>
  using Checked = engine::TaskPromise<T>;
  using promise_type = Checked<engine::CheckedTaskArguments<Args...>::kCheck>;
};
