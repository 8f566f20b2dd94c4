#include "engine/time/DeviceClock.h"

#include <atomic>

#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

std::atomic<int64_t> g_UtcNow = 0;  // servers ask on threads of their own

}  // namespace

void LetFramesMoveDeviceClock(DateTime start) {
  const auto move = [start] {
    g_UtcNow = (start + TimeSpan::FromSeconds(GameClock().RealNow())).Ticks();
  };
  move();
  Frames().On(FramePhase::Input).Connect(move);
  SetDeviceClock([] { return DateTime(g_UtcNow); });
}

}  // namespace engine
