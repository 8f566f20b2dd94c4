#pragma once

#include "engine/scene/Node.h"
#include "framework/animation/ScreenAnimations.h"
#include "framework/screens/ScreenView.h"

namespace velmora {

// The base of popups: a screen that appears and goes as the ScreenAnimations on its node say.
//
//   class ExitScreen final : public AnimatedScreenView<ExitScreen> { ... };
//
//   {"Template": "popup/screen", "ExitScreen": {"m_IsTransparentScreen": true},
//    "Children": [{"Name": "Panel", "Template": "popup/two-buttons", ...}]}
template <typename TScreen, typename TData = void>
class AnimatedScreenView : public ScreenView<TScreen, TData> {
 protected:
  // Null when the template has none: the screen is then there, and gone, at once.
  ScreenAnimations* GetAnimations() const {
    return this->GetNode().template Find<ScreenAnimations>();
  }

  void OnShow(bool isOnTop) override {
    if (ScreenAnimations* const animations = GetAnimations()) animations->RestartIdleAnimation();
  }
  engine::Task<> OnFadeIn() override {
    ScreenAnimations* const animations = GetAnimations();
    return animations ? animations->FadeIn() : engine::Task<>();
  }
  engine::Task<> OnFadeOut() override {
    ScreenAnimations* const animations = GetAnimations();
    return animations ? animations->FadeOut() : engine::Task<>();
  }
};

}  // namespace velmora
