#pragma once

#include <utility>

#include "engine/time/Clock.h"

namespace velmora {

// The first of two or three quick taps on the same node. Where it changes what a tap there does,
// the others must not undo that. What comes to light there is safe from them: see PointerRouter.
class FirstTap {
 public:
  void Note() {
    m_Time = engine::GameClock().Now();
    m_WasFollowed = false;
  }
  // For each further tap to ask, once.
  bool WasJustNow() {
    const double now = engine::GameClock().Now();
    if (now - m_Time >= kSecondsOfTwoTaps) return false;
    if (!std::exchange(m_WasFollowed, true)) m_Time = now;
    return true;
  }

 private:
  static constexpr double kSecondsOfTwoTaps = 0.4;
  double m_Time = -kSecondsOfTwoTaps;
  bool m_WasFollowed = false;
};

}  // namespace velmora
