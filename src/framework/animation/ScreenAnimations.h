#pragma once

#include <optional>

#include "engine/math/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "framework/animation/SimpleFullAnimationSetup.h"

namespace velmora {

// What a screen shows when it appears, while it is there and when it goes. It stands beside the
// screen on its top node; the template "popup/screen" has one that suits most popups. The screen's
// class derives from AnimatedScreenView.
class ScreenAnimations final : public engine::Component {
  ENGINE_TYPE(ScreenAnimations)
 public:
  // The idle animation begins when the fade-in ends.
  engine::Task<> FadeIn();
  engine::Task<> FadeOut();

  void PlayIdleAnimation();
  void StopIdleAnimation();
  // When the screen was covered: begins again, if it played.
  void RestartIdleAnimation();

 private:
  engine::Task<> PlayFadeInAndIdle();
  void FadeBackground(bool in);

  SimpleFullAnimationSetup m_FadeInAnimationSetup;
  SimpleFullAnimationSetup m_IdleAnimationSetup;
  SimpleFullAnimationSetup m_FadeOutAnimationSetup;
  // Taps count again after so many seconds, even if the fade-in goes on.
  std::optional<float> m_CustomFadeInDuration;
  bool m_AutoBlurFading = true;  // of the BackgroundBlur, if there is one
  engine::Color m_StartColor = {1, 1, 1, 0};

  engine::Tween m_BlurTween;
  std::shared_ptr<IAnimationTask> m_FadeInAnimationTask;
  std::shared_ptr<IAnimationTask> m_IdleAnimationTask;
};

}  // namespace velmora
