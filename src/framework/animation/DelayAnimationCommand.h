/*
 * Declares a pause for animation trees whose skip mode decides whether a force-complete drops it,
 * cuts it or leaves it running. ForceComplete reaches the running wait through m_Wait.
 */
#pragma once

#include <optional>

#include "engine/task/Cancellation.h"
#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Waits so many seconds of game time.
class DelayAnimationCommand final : public AnimationCommand {
 public:
  explicit DelayAnimationCommand(double seconds,
                                 AnimationSkipMode mode = AnimationSkipMode::FullySkippable)
      : m_Seconds(seconds), m_AnimationSkipMode(mode) {}

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  double m_Seconds;
  AnimationSkipMode m_AnimationSkipMode;
  // Empty until the first play, so an earlier force-complete has nothing to cancel and just leaves
  // its flag.
  std::optional<engine::CancellationSource> m_Wait;
};

}  // namespace velmora
