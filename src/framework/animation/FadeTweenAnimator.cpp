/*
 * Fades a screen by tweening the backdrop's colour and playing an optional tween animator. On the
 * way in both run together; on the way out the backdrop follows the animator.
 */
#include "framework/animation/FadeTweenAnimator.h"

#include "engine/motion/ValueTween.h"

namespace velmora {

using engine::Ease;
using engine::Task;

ENGINE_DESCRIBE(FadeTweenAnimator) {
  fields.Add("m_FadeInAnimation", m_FadeInAnimation);
  fields.Add("m_FadeOutAnimation", m_FadeOutAnimation);
  fields.Add("m_Background", m_Background);
  fields.Add("m_ColorStart", m_ColorStart);
  fields.Add("m_ColorEnd", m_ColorEnd);
  fields.Add("m_Duration", m_Duration);
}

Task<> FadeTweenAnimator::OnFadeIn() {
  // Not awaited: the fade-in lasts as long as its animator, and without one it ends at once while
  // the colour still changes.
  TweenBackground(m_ColorStart, m_ColorEnd, Ease::OutExpo);
  if (!m_FadeInAnimation) return {};
  return m_FadeInAnimation->PlaySequence();
}

Task<> FadeTweenAnimator::OnFadeOut() {
  // One after the other, so the times add up: an animator of 0.5 seconds and a backdrop of 0.3
  // take 0.8.
  if (m_FadeOutAnimation) co_await m_FadeOutAnimation->PlaySequence();
  co_await TweenBackground(m_ColorEnd, m_ColorStart, Ease::Default);
}

engine::Tween FadeTweenAnimator::TweenBackground(engine::Color from, engine::Color to, Ease ease) {
  if (!m_Background) return {};
  return TweenValue(*m_Background, from, to, {m_Duration, ease},
                    [image = m_Background.Get()](engine::Color color) { image->SetColor(color); });
}

}  // namespace velmora
