#include "engine/motion/Tween.h"

#include "engine/motion/TweenRunner.h"

namespace engine {

Tween::Tween(std::shared_ptr<TweenBody> body) : m_Body(std::move(body)) {
  TweenRunner::Instance().Add(m_Body);
}

Tween& Tween::OnEnd(std::function<void()> callback) {
  if (m_Body) m_Body->onEnd = std::move(callback);
  return *this;
}

void Tween::Pause() const {
  if (m_Body) m_Body->Pause();
}

void Tween::Resume() const {
  if (m_Body) m_Body->Resume();
}

void Tween::SetTimeScale(float scale) const {
  if (m_Body) m_Body->timeScale = std::max(scale, 0.0f);
}

void Tween::Complete() const {
  if (m_Body) m_Body->Complete();
}

void Tween::Stop() const {
  if (m_Body) m_Body->Stop();
}

void Tween::StopAll(const Object& owner) { TweenRunner::Instance().StopAll(owner); }

}  // namespace engine
