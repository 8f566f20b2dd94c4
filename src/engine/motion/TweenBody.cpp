#include "engine/motion/TweenBody.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/log/Log.h"
#include "engine/time/Clock.h"

namespace engine {

TweenBody::TweenBody(const Object& owner, TweenSettings settings)
    : m_Settings(std::move(settings)),
      m_Duration(std::max(m_Settings.duration, 0.0f)),
      m_Owner(&owner),
      m_OwnerLife(owner.LifeToken()),
      m_SinceFrame(GameClock().FrameCount()) {}

TweenBody::TweenBody(const TweenBody& sequence, float seconds)
    : m_Duration(std::max(seconds, 0.0f)),
      m_Owner(sequence.m_Owner),
      m_OwnerLife(sequence.m_OwnerLife),
      m_SinceFrame(sequence.m_SinceFrame) {}

double TweenBody::Length() const {
  const double cycle = CycleLength();
  // Endless cycles without any length are over at once.
  if (m_Settings.cycles < 0 && cycle > 0) return std::numeric_limits<double>::infinity();
  return cycle * std::max(m_Settings.cycles, 1);
}

void TweenBody::Tick(double gameSeconds, double realSeconds, int64_t frame) {
  if (m_IsPaused && m_OwnerLife.expired()) Stop();
  if (m_IsPaused || !IsAlive()) return;
  if (m_SinceFrame != frame) {
    m_Time += (m_Settings.unscaled ? realSeconds : gameSeconds) * timeScale;
  }
  Run(m_Time);
}

void TweenBody::Resume() {
  if (m_IsPaused) m_SinceFrame = GameClock().FrameCount();
  m_IsPaused = false;
}

void TweenBody::Complete() {
  if (IsAlive()) Run(Length());
}

void TweenBody::Stop(std::exception_ptr error) {
  if (!IsAlive()) return;
  m_IsStopped = true;
  if (!m_End) return;
  if (error) {
    m_End->SetError(std::move(error));
  } else {
    m_End->SetResult();
  }
}

Task<> TweenBody::Ended() {
  if (!IsAlive()) return {};
  if (!m_End) m_End.emplace();
  return m_End->GetTask();
}

void TweenBody::MoveTo(double time) {
  if (m_OwnerLife.expired()) Stop();
  if (m_IsStopped) return;
  if (!m_HasBegun) {
    if (time < m_Settings.startDelay - kTolerance) return;
    m_HasBegun = true;
    Begin();
  }
  // Most motions are in the midst of their first cycle in most frames: that must be quick.
  const double passed = time - m_Settings.startDelay;
  if (passed >= 0 && passed < m_Duration - kTolerance) return Show(0, passed);
  const bool isOver = time >= Length() - kTolerance;
  if (isOver) {
    Show(std::max(m_Settings.cycles, 1) - 1, m_Duration);
  } else {
    const int cycle = int((time + kTolerance) / CycleLength());
    const double begin = cycle > 0 ? cycle * CycleLength() : 0;
    Show(cycle, std::clamp(passed - begin, 0.0, m_Duration));
  }
  if (!isOver || !IsAlive()) return;
  m_HasEnded = true;
  if (onEnd) onEnd();
  if (m_End) m_End->SetResult();
}

void TweenBody::MoveBackTo(double time) {
  m_HasEnded = false;
  MoveTo(time);
}

void TweenBody::Rewind() {
  m_HasEnded = false;
  if (m_HasBegun && !m_IsStopped && !m_OwnerLife.expired()) ShowStart();
}

double TweenBody::LaterProgress(int cycle, double t) const {
  const CycleMode mode = m_Settings.mode;
  const bool isWayBack = cycle % 2 == 1;
  if (isWayBack && mode == CycleMode::Yoyo) return 1 - Eased(t);
  if (isWayBack && mode == CycleMode::Rewind) return Eased(1 - t);
  return mode == CycleMode::Incremental ? cycle + Eased(t) : Eased(t);
}

void TweenBody::Run(double time) {
  try {
    MoveTo(time);
  } catch (...) {
    const std::exception_ptr error = std::current_exception();
    if (!m_End && !IsCancellation(error)) LogError("A tween failed: {}", ErrorText(error));
    Stop(error);
  }
}

}  // namespace engine
