#pragma once

#include <vector>

#include "engine/math/Math.h"
#include "framework/random/IRandom.h"

namespace velmora {

// How a ball falls between the pins into a pocket that was drawn before. No physics: a chain of
// hops under one gravity, each of which ends at the next pin.
//
// Places are metres on the board: x from its middle, y from its foot.
class BallWay {
 public:
  static constexpr int kRows = 6;  // of pins
  static constexpr int kPockets = kRows + 1;

  struct Touch {
    float time = 0;
    int row = 0;  // 0: the highest
    engine::Vec2 pin;
  };

  BallWay(int pocket, IRandom& random);

  engine::Vec2 PlaceAt(float time) const;
  float SpeedAcrossAt(float time) const;
  const std::vector<Touch>& Touches() const { return m_Touches; }
  float PocketTime() const { return m_PocketTime; }  // when it falls onto the pocket's ground
  float Duration() const { return m_Duration; }      // until it rests there

  // Whether it touches no other pin than those that it bounces off.
  bool IsClearOfPins() const;
  // Whether it keeps away from a ball that has started so many seconds before, and stays in its
  // pocket for a while.
  bool IsClearOf(const BallWay& earlier, float seconds, float secondsInPocket) const;

  static engine::Vec2 PinAt(int row, float column);  // columns count from the middle

 private:
  struct Hop {
    float start = 0;
    float seconds = 0;
    engine::Vec2 from, to;
    float speedUp = 0;
  };
  void HopTo(engine::Vec2 to, float rise);
  const Hop& HopAt(float time) const;

  std::vector<Hop> m_Hops;
  std::vector<Touch> m_Touches;
  float m_PocketTime = 0;
  float m_Duration = 0;
};

}  // namespace velmora
