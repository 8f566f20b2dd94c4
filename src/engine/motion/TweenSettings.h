#pragma once

#include "engine/motion/Ease.h"

namespace engine {

// What the cycles of a motion do. The numbers stand in stored data.
enum class CycleMode {
  Restart,      // there, there, there
  Yoyo,         // there and back, each way with the same ease
  Incremental,  // on from where the last one ended; a Sequence restarts instead
  Rewind,       // there and back, the way back as if time ran backwards
};

// How a tween runs: {0.3f, Ease::OutBack} or {.duration = 0.3f, .cycles = 2}.
struct TweenSettings {
  float duration = 0;  // seconds of one cycle without its delays
  Easing ease = Ease::Default;
  float startDelay = 0;  // of each cycle; nothing is changed before the first is over
  float endDelay = 0;
  int cycles = 1;  // -1: for ever
  CycleMode mode = CycleMode::Restart;
  bool unscaled = false;  // runs in real time, also while the game stands still
};

}  // namespace engine
