#include "framework/animation/TweenAnimatorAnimationCommand.h"

namespace velmora {

engine::Task<> TweenAnimatorAnimationCommand::PlayInternal() {
  if (!m_TweenAnimator) return {};
  m_Running = m_TweenAnimator->PlaySequence(m_Speed);
  if (m_Cancellation) m_Running.Complete();
  return m_Running.Ended();
}

void TweenAnimatorAnimationCommand::ForceComplete() {
  if (m_SkipMode == AnimationSkipMode::NonSkippable) return;
  if (m_SkipMode == AnimationSkipMode::SkipWhenPlaying && !m_Running.IsAlive()) return;
  AnimationCommand::ForceComplete();
  m_Running.Complete();
}

}  // namespace velmora
