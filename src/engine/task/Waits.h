#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/task/Cancellation.h"
#include "engine/task/Task.h"

// What tasks wait for. These waits end when the tasks have their turn in a frame
// (FramePhase::Tasks), never in the frame in which they began, and throw Cancelled once their token
// is cancelled.
namespace engine {

Task<> NextFrame(CancellationToken token = {});

// Between the pieces of long work: goes on at once, or in the next frame when the tasks have taken
// long already. Only a program that shows its frames waits for that.
Task<> GiveWay();
void LimitTasks(bool isLimited);  // the program's

// Game time in seconds, counted in whole milliseconds; 0 waits for the next frame.
Task<> Delay(double seconds, CancellationToken token = {});
// The same in real time, which goes on while the game stands still.
Task<> DelayReal(double seconds, CancellationToken token = {});

// Asks at once, then once a frame. A wait that nobody holds any more asks no further.
Task<> Until(std::function<bool()> test, CancellationToken token = {});

// Waits for a task that takes no token itself; the task goes on after a cancellation.
Task<> WaitFor(Task<> task, CancellationToken token);
// Whether the task ended within so much game time. It goes on if not: cancel what it waits for.
Task<bool> EndsWithin(Task<> task, double seconds);

// Ends when all have ended, or fails as soon as one fails; the others go on.
Task<> WhenAll(std::vector<Task<>> tasks);
// The index of the first that ends; its error is thrown. Give the tasks the token of `others`,
// which is then cancelled, or the losers go on.
Task<size_t> WhenAny(std::vector<Task<>> tasks, CancellationSource others = CancellationSource());

// Runs a function on the main thread when the tasks have their turn in the next frame. From any
// thread.
void PostToMain(std::function<void()> function);
// Runs a function on a thread of the pool.
void PostToPool(std::function<void()> function);

// Runs a function on a thread of the pool; its result or error arrives on the main thread. The
// function must not touch tasks, signals or Refs.
template <typename Function, typename T = std::invoke_result_t<Function>>
Task<T> RunOnPool(Function function) {
  struct Job {
    Function function;
    TaskSource<T> source;
    std::optional<typename TaskResult<T>::Value> value;
    std::exception_ptr error;
  };
  auto job = std::make_shared<Job>(Job{std::move(function), {}, {}, {}});
  Task<T> task = job->source.GetTask();
  PostToPool([job = std::move(job)]() mutable {
    try {
      if constexpr (std::is_void_v<T>) {
        job->function();
        job->value.emplace();
      } else {
        job->value.emplace(job->function());
      }
    } catch (...) {
      job->error = std::current_exception();
    }
    // The job is moved on: its tasks must end on the main thread.
    PostToMain([job = std::move(job)] {
      if (job->error) {
        job->source.SetError(job->error);
      } else {
        job->source.SetResult(std::move(*job->value));
      }
    });
  });
  return task;
}

// Ends all waits with Cancelled and stops the pool: the last step of the program and of a test.
void EndAllWaits();

}  // namespace engine
