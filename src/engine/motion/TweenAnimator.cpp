#include "engine/motion/TweenAnimator.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/EventList.h"

namespace engine {

ENGINE_DESCRIBE(TweenAnimator) {
  fields.Add("Tweens", m_Tweens);
  fields.Add("UnscaledTime", m_Timing.UnscaledTime);
  fields.Add("Cycles", m_Cycles);
  fields.Add("Mode", m_Mode);
  fields.Add("PlayOnEnable", m_PlayOnEnable);
  fields.Add("CompleteOnDisable", m_CompleteOnDisable);
}

ENGINE_OPERATION(TweenAnimator, Play);
ENGINE_OPERATION(TweenAnimator, Complete);
ENGINE_OPERATION(TweenAnimator, Stop);

Sequence TweenAnimator::PlaySequence(float speed) { return Run(speed, false); }

Sequence TweenAnimator::PlayReversed(float speed) { return Run(speed, true); }

Sequence TweenAnimator::Run(float speed, bool reverse) {
  Stop();
  Sequence sequence(*this, {m_Cycles, m_Mode, Ease::Linear, m_Timing.UnscaledTime});
  for (const auto& setup : m_Tweens) {
    const Tween tween = setup->Create(m_Timing, reverse);
    if (setup->Chain) {
      sequence.Chain(tween);
    } else {
      sequence.Group(tween);
    }
  }
  sequence.SetTimeScale(speed);
  m_Running = sequence;
  return sequence;
}

float TweenAnimator::GetLongestDuration() const {
  float longest = 0;
  for (const auto& setup : m_Tweens) longest = std::max(longest, setup->GetDuration());
  return longest;
}

void TweenAnimator::OnEnabled() {
  if (m_PlayOnEnable) Play();
}

}  // namespace engine
