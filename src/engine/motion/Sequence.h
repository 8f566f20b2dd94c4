#pragma once

#include "engine/motion/Tween.h"

namespace engine {

struct SequenceSettings {
  int cycles = 1;  // -1: for ever
  CycleMode mode = CycleMode::Restart;
  Easing ease = Ease::Linear;  // over the whole
  bool unscaled = false;
};

// Motions, waits and calls on one time line. It is a Tween itself: it begins in the frame in which
// it is made unless paused, and may be part of another one.
//
//   Sequence sequence(*this);
//   sequence.Wait(0.2f)
//       .Chain(TweenAnchoredPosition(coin, target, {1}))
//       .Group(TweenScale(coin, 2, {0.5f}))          // begins together with the flight
//       .Insert(0.9f, [this] { m_Sound.Play(); })    // 0.9 s after the beginning of the sequence
//       .Chain([this] { Collect(); });               // when all of it has ended
//   co_await sequence;
//
// A part obeys the sequence's clock and ends with it. Going backwards, calls don't run.
class Sequence final : public Tween {
 public:
  explicit Sequence(const Object& owner, const SequenceSettings& settings = {});

  // Begins when everything so far has ended.
  Sequence& Chain(const Tween& part);
  Sequence& Chain(std::function<void()> call);
  Sequence& Wait(float seconds);
  // Begins together with the last part that was chained.
  Sequence& Group(const Tween& part);
  Sequence& Group(std::function<void()> call);
  // Begins at that time of the sequence.
  Sequence& Insert(float time, const Tween& part);
  Sequence& Insert(float time, std::function<void()> call);

 private:
  Tween Call(std::function<void()> call) const;
};

}  // namespace engine
