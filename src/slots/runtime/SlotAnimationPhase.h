#pragma once

namespace velmora {

// The moments of a slot for which animations are made.
enum class SlotAnimationPhase {
  SlotEnter = 0,
  Reset = 1,
  Start = 2,
  Spin = 3,
  Evaluation = 4,     // a win, right after its spin
  WinProcessing = 5,  // its lines, until the player goes on
  Finish = 6,
  FeatureGameStartBeforePopup = 7,
  FeatureGameStartAfterPopup = 8,
  FeatureGameEndBeforePopup = 9,
  FeatureGameEndAfterPopup = 10,
  FeatureGameExtendBeforePopup = 11,
  FeatureGameExtendAfterPopup = 12,
  Idle = 13,
};

// The phases of one reel's spin, which it passes in this order.
enum class SpinPhase {
  None = -1,
  Start = 0,
  PrePrototypeSpin = 3,  // it runs until it is told to stop
  PrototypeStart = 4,    // the result comes in
  Deceleration = 1,
  End = 2,
};

enum class WinLinesAnimationType {
  SingleIteration = 0,
  InfiniteLooping = 1,  // until the player goes on
};

}  // namespace velmora
