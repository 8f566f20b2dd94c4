#pragma once

#include <algorithm>
#include <optional>

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

class TimeLimitError : public std::runtime_error {
 public:
  TimeLimitError() : std::runtime_error("No answer came in time") {}
};

// While one lives, all answers that are waited for have so much time together: at the start the
// player waits for one service after another. A silent one takes at most half of what is left, so
// that the others get their turn.
class CommonTimeLimit {
 public:
  explicit CommonTimeLimit(double seconds) { s_Left = seconds; }
  ~CommonTimeLimit() { s_Left.reset(); }
  CommonTimeLimit(const CommonTimeLimit&) = delete;

  static double Limit(double seconds) { return s_Left ? std::min(seconds, *s_Left / 2) : seconds; }
  // Its time counts.
  struct Waiting {
    ~Waiting() {
      if (s_Left) *s_Left -= engine::GameClock().Now() - begin;
    }
    double begin = engine::GameClock().Now();
  };

 private:
  static inline std::optional<double> s_Left;
};

// The answer of an outside service, or a TimeLimitError when it takes longer than so many seconds
// of game time, whatever the start has waited for before.
template <typename T>
engine::Task<T> WithinOwn(double seconds, engine::Task<T> call) {
  const double end = engine::GameClock().Now() + seconds;
  co_await engine::Until([&] { return call.IsFinished() || engine::GameClock().Now() >= end; });
  if (!call.IsFinished()) throw TimeLimitError();
  co_return co_await call;
}

// The same within the common limit, if there is one.
template <typename T>
engine::Task<T> Within(double seconds, engine::Task<T> call) {
  const CommonTimeLimit::Waiting waiting;
  co_return co_await WithinOwn(CommonTimeLimit::Limit(seconds), std::move(call));
}

// For services that say nothing of a limit of their own.
constexpr double kAnswerSeconds = 45;

}  // namespace velmora
