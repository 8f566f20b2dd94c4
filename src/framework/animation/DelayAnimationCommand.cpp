/*
 * Waits through a cancellable delay that ForceComplete may cut short, depending on the skip mode.
 */
#include "framework/animation/DelayAnimationCommand.h"

#include "engine/task/Waits.h"

namespace velmora {

engine::Task<> DelayAnimationCommand::PlayInternal() {
  // With SkipWhenPlaying, a skip before the start doesn't count: the delay still runs, and a
  // further force-complete can cut it.
  if (m_Cancellation && m_AnimationSkipMode == AnimationSkipMode::FullySkippable) co_return;
  // A new source for each play, as a cancelled one would end the next delay at once.
  const engine::CancellationSource wait;
  m_Wait = wait;
  try {
    co_await engine::Delay(m_Seconds, wait.Token());
  } catch (const engine::Cancelled&) {
    if (!wait.IsCancelled()) throw;  // the whole program ends
  }
}

void DelayAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  if (m_Wait && m_AnimationSkipMode != AnimationSkipMode::NonSkippable) m_Wait->Cancel();
}

}  // namespace velmora
