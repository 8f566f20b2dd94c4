#include "framework/screens/ScreenLoadingOverlay.h"

#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(ScreenLoadingOverlay) {
  fields.Add("m_CanvasGroup", m_CanvasGroup);
  fields.Add("m_FadeInTime", m_FadeInTime);
}

engine::Task<> ScreenLoadingOverlay::ShowDuring(engine::Task<> loading) {
  GetNode().SetActive(true);
  const engine::Tween fade =
      TweenValue(*m_CanvasGroup, 0.f, 1.f, {m_FadeInTime, engine::Ease::OutExpo},
                 [group = m_CanvasGroup](float alpha) { group->SetAlpha(alpha); });
  std::exception_ptr error;
  try {
    co_await loading;
  } catch (...) {
    error = std::current_exception();
  }
  fade.Stop();
  if (!IsDestroyed()) GetNode().SetActive(false);
  if (error) std::rethrow_exception(error);
}

}  // namespace velmora
