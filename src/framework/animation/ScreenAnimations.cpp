#include "framework/animation/ScreenAnimations.h"

#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "framework/screens/BackgroundBlur.h"

namespace velmora {
namespace {

using engine::Task;

constexpr float kBlurFadeDuration = 0.35f;

}  // namespace

ENGINE_DESCRIBE(ScreenAnimations) {
  fields.Add("m_FadeInAnimationSetup", m_FadeInAnimationSetup);
  fields.Add("m_IdleAnimationSetup", m_IdleAnimationSetup);
  fields.Add("m_FadeOutAnimationSetup", m_FadeOutAnimationSetup);
  fields.Add("m_CustomFadeInDuration", m_CustomFadeInDuration);
  fields.Add("m_AutoBlurFading", m_AutoBlurFading);
  fields.Add("m_StartColor", m_StartColor);
}

Task<> ScreenAnimations::FadeIn() {
  FadeBackground(true);
  const Task<> fadeIn = PlayFadeInAndIdle();
  if (!m_CustomFadeInDuration) return fadeIn;
  Forget(fadeIn);
  return engine::Delay(*m_CustomFadeInDuration);
}

Task<> ScreenAnimations::PlayFadeInAndIdle() {
  StopIdleAnimation();  // still there if the screen was closed while another covered it
  const auto fadeIn = m_FadeInAnimationTask = m_FadeInAnimationSetup.Play();
  co_await fadeIn->WaitForComplete();
  if (fadeIn == m_FadeInAnimationTask) PlayIdleAnimation();  // unless the screen was closed
}

Task<> ScreenAnimations::FadeOut() {
  m_BlurTween.Complete();
  if (const auto fadeIn = std::exchange(m_FadeInAnimationTask, nullptr)) {
    fadeIn->ForceComplete();
    // One that can't be skipped goes on meanwhile: taps are blocked until all this has ended.
    if (!fadeIn->Finished()) co_await engine::NextFrame();
  }
  StopIdleAnimation();
  FadeBackground(false);
  co_await m_FadeOutAnimationSetup.PlayTask();
}

void ScreenAnimations::PlayIdleAnimation() {
  StopIdleAnimation();
  if (IsActiveAndEnabled()) m_IdleAnimationTask = m_IdleAnimationSetup.Play();
}

void ScreenAnimations::StopIdleAnimation() {
  if (m_IdleAnimationTask) m_IdleAnimationTask->ForceComplete();
  m_IdleAnimationTask = nullptr;
}

void ScreenAnimations::RestartIdleAnimation() {
  if (m_IdleAnimationTask) PlayIdleAnimation();
}

void ScreenAnimations::FadeBackground(bool in) {
  auto* const blur = GetNode().Find<BackgroundBlur>();
  if (!blur || !m_AutoBlurFading) return;
  const engine::Color& shown = blur->GetTargetColor();
  m_BlurTween =
      TweenValue(*blur, in ? m_StartColor : shown, in ? shown : m_StartColor, {kBlurFadeDuration},
                 [blur](engine::Color color) { blur->GetImage().SetColor(color); });
}

}  // namespace velmora
