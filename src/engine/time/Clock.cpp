#include "engine/time/Clock.h"

namespace engine {

void Clock::Advance(double seconds, double gameSeconds) {
  m_RealDelta = static_cast<float>(seconds);
  m_RealNow += seconds;
  const double scaled = gameSeconds * m_Scale;
  m_Delta = static_cast<float>(scaled);
  m_Now += scaled;
  ++m_FrameCount;
}

Clock& GameClock() {
  static Clock clock;
  return clock;
}

}  // namespace engine
