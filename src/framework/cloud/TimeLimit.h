#pragma once

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

class TimeLimitError : public std::runtime_error {
 public:
  TimeLimitError() : std::runtime_error("No answer came in time") {}
};

// The answer of an outside service, or a TimeLimitError when it takes longer than so many seconds
// of game time.
template <typename T>
engine::Task<T> Within(double seconds, engine::Task<T> call) {
  const double end = engine::GameClock().Now() + seconds;
  co_await engine::Until([&] { return call.IsFinished() || engine::GameClock().Now() >= end; });
  if (!call.IsFinished()) throw TimeLimitError();
  co_return co_await call;
}

// For services that say nothing of a limit of their own.
constexpr double kAnswerSeconds = 45;

}  // namespace velmora
