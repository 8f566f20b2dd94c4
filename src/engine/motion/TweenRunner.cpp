#include "engine/motion/TweenRunner.h"

#include <algorithm>

#include "engine/task/Cancellation.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

// After a pause of the program, real time has gone on for hours: an endless tween would run through
// all of its cycles, with all their calls.
constexpr double kLongestRealFrame = 1.0 / 3;

}  // namespace

TweenRunner& TweenRunner::Instance() {
  static TweenRunner runner;
  return runner;
}

TweenRunner::TweenRunner() : m_LastNow(GameClock().Now()), m_LastRealNow(GameClock().RealNow()) {
  Frames().On(FramePhase::Motion).Connect([this] { Update(); });
}

void TweenRunner::Update() {
  const double game = GameClock().Now() - std::exchange(m_LastNow, GameClock().Now());
  const double real = GameClock().RealNow() - std::exchange(m_LastRealNow, GameClock().RealNow());
  // By index: tweens begin new ones, which show their start in this same frame.
  const int64_t frame = GameClock().FrameCount();
  bool hasEnded = false;
  for (size_t i = 0; i < m_Bodies.size(); ++i) {
    TweenBody& body = *m_Bodies[i];
    if (!body.isPart) body.Tick(game, std::min(real, kLongestRealFrame), frame);
    hasEnded |= body.isPart || !body.IsAlive();
  }
  if (!hasEnded) return;
  std::erase_if(m_Bodies, [](const auto& body) { return body->isPart || !body->IsAlive(); });
}

void TweenRunner::StopAll(const Object& owner) {
  for (size_t i = 0; i < m_Bodies.size(); ++i) {
    if (m_Bodies[i]->Owner() == &owner) m_Bodies[i]->Stop();
  }
}

void TweenRunner::EndAll() {
  for (const auto& body : std::exchange(m_Bodies, {})) {
    body->Stop(std::make_exception_ptr(Cancelled()));
  }
}

}  // namespace engine
