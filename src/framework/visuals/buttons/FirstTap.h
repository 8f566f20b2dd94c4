#pragma once

#include "engine/time/Clock.h"

namespace velmora {

// The first of two quick taps on the same node. Where it changes what a tap there does, the second
// one must not undo that. What comes to light there is safe from it: see PointerRouter.
class FirstTap {
 public:
  void Note() { m_Time = engine::GameClock().Now(); }
  bool WasJustNow() const { return engine::GameClock().Now() - m_Time < kSecondsOfTwoTaps; }

 private:
  static constexpr double kSecondsOfTwoTaps = 0.4;
  double m_Time = -kSecondsOfTwoTaps;
};

}  // namespace velmora
