#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <source_location>
#include <vector>

#include "engine/object/Object.h"

// What stands behind Task<T>; callers need only Task.h.
namespace engine {

// The shared state of one task: who holds it, how it ended, who waits for it. Counted without
// atomics, as tasks live on the main thread.
class TaskState {
 public:
  TaskState() = default;
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;

  // States and coroutine frames come and go all the time in few sizes: a free list for each saves a
  // third of a call's cost.
  static void* operator new(size_t size);
  static void operator delete(void* memory, size_t size);

  void Hold() { ++m_Holders; }
  void Drop() {
    if (--m_Holders == 0) Free(*this);
  }
  int Holders() const { return m_Holders; }

  bool IsFinished() const { return m_IsFinished; }
  const std::exception_ptr& Error() const { return m_Error; }
  // Throws the error, if there is one; it then counts as noticed and is not logged.
  void ThrowError();
  void LogErrorWhenFinished(std::source_location where);

  void AddWaiter(std::coroutine_handle<> waiter);

  // Ends the task and runs those who wait for it. False when it had ended already.
  bool Finish(std::exception_ptr error = nullptr);

 protected:
  virtual ~TaskState();
  // A coroutine's state is part of its frame and destroys that instead.
  virtual void DeleteSelf() { delete this; }
  // Ends the task and runs all who wait but the last one, which the caller runs.
  std::coroutine_handle<> FinishAndTakeLastWaiter(std::exception_ptr error);

 private:
  // Frees in a loop: a long chain of tasks that hold each other must not use up the stack.
  static void Free(TaskState& state);

  int m_Holders = 0;
  bool m_IsFinished = false;
  bool m_IsErrorNoticed = false;
  bool m_IsForgotten = false;
  std::source_location m_ForgottenAt;
  std::exception_ptr m_Error;
  std::coroutine_handle<> m_Waiter;
  std::vector<std::coroutine_handle<>> m_MoreWaiters;
};

// What a coroutine remembers besides its result. From its first real wait to its end it keeps the
// object alive whose member function it runs.
class CoroutineLife {
 public:
  explicit CoroutineLife(const Object* owner) : m_Owner(owner) {}
  CoroutineLife(const CoroutineLife&) = delete;

  void BeginWait(std::source_location where);
  // Gives back the hold on the owner, for the caller to let go of last.
  std::shared_ptr<const Object> End() noexcept;

 private:
  friend std::vector<std::string> WaitingTasks();

  const Object* m_Owner;
  std::shared_ptr<const Object> m_KeptOwner;
  std::source_location m_WaitsAt;
  bool m_HasWaited = false;
  CoroutineLife* m_Previous = nullptr;
  CoroutineLife* m_Next = nullptr;
};

}  // namespace engine
