/*
 * Fades an overlay in while a task is awaited and out again afterwards, with one tween at a time
 * driving the group's alpha.
 */
#include "framework/screens/ScreenLoadingOverlay.h"

#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr float kPatience = 0.15f;
constexpr float kFadeOutTime = 0.2f;

}  // namespace

ENGINE_DESCRIBE(ScreenLoadingOverlay) {
  fields.Add("m_CanvasGroup", m_CanvasGroup);
  fields.Add("m_FadeInTime", m_FadeInTime);
}

engine::Task<> ScreenLoadingOverlay::ShowDuring(engine::Task<> loading) {
  GetNode().SetActive(true);
  Fade(1, {.duration = m_FadeInTime, .ease = engine::Ease::OutExpo, .startDelay = kPatience});
  std::exception_ptr error;
  try {
    co_await loading;
  } catch (...) {
    // Kept until the fade-out has begun, so a failed wait takes the overlay away too.
    error = std::current_exception();
  }
  // The overlay may have been destroyed during the wait.
  if (!IsDestroyed()) {
    Fade(0, {kFadeOutTime});  // over the screen that appears meanwhile
    m_Fade.OnEnd([this] { GetNode().SetActive(false); });
  }
  if (error) std::rethrow_exception(error);
}

void ScreenLoadingOverlay::HideDuring(const std::function<void()>& call) {
  const float alpha = m_CanvasGroup->GetAlpha();
  m_CanvasGroup->SetAlpha(0);
  call();
  m_CanvasGroup->SetAlpha(alpha);
}

void ScreenLoadingOverlay::Fade(float alpha, const engine::TweenSettings& settings) {
  m_Fade.Stop();
  m_Fade = TweenValue(*this, m_CanvasGroup->GetAlpha(), alpha, settings,
                      [this](float value) { m_CanvasGroup->SetAlpha(value); });
}

}  // namespace velmora
