#include "engine/time/FrameLoop.h"

#include <algorithm>

#include "engine/time/Clock.h"

namespace engine {
namespace {
constexpr double kLongestGameFrame = 1.0 / 3;
}  // namespace

void FrameLoop::Step(double seconds) {
  GameClock().Advance(seconds, std::min(seconds, kLongestGameFrame));
  for (const Signal<>& phase : m_Phases) phase.Emit();
}

void FrameLoop::Run(double seconds) {
  constexpr double kFrame = 1.0 / 60;
  for (double passed = 0; passed < seconds - kFrame / 2; passed += kFrame) Step(kFrame);
}

FrameLoop& Frames() {
  static FrameLoop loop;
  return loop;
}

}  // namespace engine
