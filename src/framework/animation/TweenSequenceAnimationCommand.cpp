#include "framework/animation/TweenSequenceAnimationCommand.h"

namespace velmora {

TweenSequenceAnimationCommand::TweenSequenceAnimationCommand(engine::Tween tween)
    : TweenSequenceAnimationCommand(std::move(tween), 0) {}

TweenSequenceAnimationCommand::TweenSequenceAnimationCommand(engine::Tween tween, float speedUp)
    : m_Tween(std::move(tween)), m_SpeedUp(speedUp) {
  m_Tween.Pause();
}

engine::Task<> TweenSequenceAnimationCommand::PlayInternal() {
  m_Tween.Resume();
  return m_Tween.Ended();
}

void TweenSequenceAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  if (m_SpeedUp > 0) {
    m_Tween.SetTimeScale(m_Tween.TimeScale() * m_SpeedUp);
  } else {
    m_Tween.Complete();
  }
}

}  // namespace velmora
