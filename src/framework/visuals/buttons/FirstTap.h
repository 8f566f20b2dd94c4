#pragma once

#include "engine/time/Clock.h"

namespace velmora {

// The first of two quick taps. Where it changes what lies under the finger, the second one was
// still meant for what lay there before, and must not undo that.
class FirstTap {
 public:
  void Note() { m_Time = engine::GameClock().Now(); }
  bool WasJustNow() const { return engine::GameClock().Now() - m_Time < kSecondsOfTwoTaps; }

 private:
  static constexpr double kSecondsOfTwoTaps = 0.4;
  double m_Time = -kSecondsOfTwoTaps;
};

}  // namespace velmora
