#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/motion/TweenAnimator.h"

namespace velmora {

// Fades a screen that does so by itself: it colours the backdrop and plays a tween animator each
// way, if it has one.
class FadeTweenAnimator final : public engine::Component {
  ENGINE_TYPE(FadeTweenAnimator)
 public:
  engine::Task<> OnFadeIn();
  engine::Task<> OnFadeOut();

 private:
  engine::Tween TweenBackground(engine::Color from, engine::Color to, engine::Ease ease);

  engine::Ref<engine::TweenAnimator> m_FadeInAnimation;
  engine::Ref<engine::TweenAnimator> m_FadeOutAnimation;
  engine::Ref<engine::Graphic> m_Background;
  engine::Color m_ColorStart = {0, 0, 0, 0};
  engine::Color m_ColorEnd = {0, 0, 0, 0.7f};
  float m_Duration = 0.3f;
};

}  // namespace velmora
