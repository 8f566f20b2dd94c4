#pragma once

#include <functional>

#include "engine/canvas/AlphaGroup.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"

namespace velmora {

// Lies over the screens while the next one has to wait for something before it can be shown. Short
// waits don't bring it up.
class ScreenLoadingOverlay final : public engine::Component {
  ENGINE_TYPE(ScreenLoadingOverlay)
 public:
  // Shows itself until the task has ended, in whatever way; its error is passed on.
  engine::Task<> ShowDuring(engine::Task<> loading);
  // Stays out of the picture that the call takes.
  void HideDuring(const std::function<void()>& call);

 private:
  void OnAwake() override { m_CanvasGroup->SetAlpha(0); }
  void Fade(float alpha, const engine::TweenSettings& settings);

  engine::Ref<engine::AlphaGroup> m_CanvasGroup;
  float m_FadeInTime = 0.1f;
  engine::Tween m_Fade;
};

}  // namespace velmora
