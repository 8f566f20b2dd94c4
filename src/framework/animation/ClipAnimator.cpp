/*
 * Drives one ClipPlayer for a node: Play and Pose stop what runs, set the time and show that
 * moment. Looping is done here, by a hook that OnAwake sets and that winds the time back before a
 * pose.
 */
#include "framework/animation/ClipAnimator.h"

#include <cmath>

namespace velmora {

ENGINE_DESCRIBE(ClipAnimator) {
  fields.Add("Clip", m_Clip);
  fields.Add("Loop", m_Loop);
}

void ClipAnimator::OnAwake() {
  m_Player.beforePose = [this](float) { Repeat(); };
}

void ClipAnimator::OnEnabled() {
  if (m_Clip) Play({m_Clip, 0, m_Loop});
}

void ClipAnimator::Play(const State& state) {
  m_Player.Stop();
  m_Player.SetClip(GetNode(), state.clip);
  m_Player.SetTime(state.time);
  m_IsLooping = state.loop;
  if (!state.clip) return;
  m_Player.Pose();  // or the frame in which it begins would show the end
  m_Player.Play();
}

void ClipAnimator::Pose(double part) {
  m_Player.Stop();
  // Half of a 3-second clip is 1.5 seconds.
  m_Player.SetTime(part * m_Player.Length());
  m_Player.Pose();
}

void ClipAnimator::Repeat() {
  if (m_IsLooping && m_Player.IsDone() && m_Player.Length() > 0) {
    // Keeps the overshoot, so the loop doesn't stutter: 2.1 seconds in a 2-second clip become 0.1.
    // A length of 0 would give NaN, hence the test above.
    m_Player.SetTime(std::fmod(m_Player.Time(), m_Player.Length()));
  }
}

}  // namespace velmora
