/*
 * Repeats an action in a detached coroutine that its caller can stop through the returned
 * cancellation source. The token is checked before each action, so a cancel never cuts one short.
 */
#include "framework/core/VeylExtension.h"

#include "engine/task/Waits.h"

namespace velmora::VeylExtension {
namespace {

engine::Task<> Repeat(double delay, std::function<void()> action, engine::CancellationToken token) {
  while (!token.IsCancelled()) {
    action();
    co_await engine::Delay(delay, token);
  }
}

}  // namespace

engine::CancellationSource RepeatingAction(engine::Component& behaviour, double delay,
                                           std::function<void()> action) {
  engine::CancellationSource routine(behaviour.GetRoutineToken());
  Forget(Repeat(delay, std::move(action), routine.Token()));
  return routine;
}

void TryStopCoroutine(std::optional<engine::CancellationSource>& routine) {
  if (routine) routine->Cancel();
  // With the optional emptied, a second call does nothing.
  routine.reset();
}

}  // namespace velmora::VeylExtension
