#include "framework/animation/PlayableAnimation.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/log/Log.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"
#include "framework/screens/IScreenHolder.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(PlayableAnimation) {
  fields.Add("m_Clip", m_Clip);
  fields.Add("m_Animator", m_Animator);
  fields.Add("BlockingInput", BlockingInput);
  fields.Add("SpeedUpOnTap", SpeedUpOnTap);
  fields.Add("SpeedUp", SpeedUp);
  fields.Add("IgnoreTimeScale", IgnoreTimeScale);
  fields.Add("Loop", Loop);
  fields.Add("AutoPlay", AutoPlay);
  fields.Add("StartDelay", StartDelay);
  fields.Add("ResetState", ResetState);
  fields.Add("ResetTime", ResetTime);
  fields.Add("Events", Events);
}

ENGINE_OPERATION(PlayableAnimation, Play);
ENGINE_OPERATION(PlayableAnimation, Restart);

void PlayableAnimation::Event::DescribeTo(engine::Fields& fields) {
  fields.Add("Time", Time);
  fields.Add("Action", Action);
}

void PlayableAnimation::OnAwake() {
  m_Player.SetUnscaled(IgnoreTimeScale);
  m_Player.beforePose = [this](float) { OnStep(); };
  ChangeClip(m_Clip);
}

void PlayableAnimation::ChangeClip(std::shared_ptr<engine::AnimationClip> clip) {
  m_Clip = std::move(clip);
  m_Player.SetClip(m_Animator ? *m_Animator : GetNode(), m_Clip);
  End();
}

void PlayableAnimation::ChangeClip(std::shared_ptr<engine::AnimationClip> clip,
                                   std::vector<Event> events) {
  Events = std::move(events);
  ChangeClip(std::move(clip));
}

Task<> PlayableAnimation::PlayAsync(float speed, engine::Ref<IPlayableAnimationListener> listener) {
  if (!IsActiveAndEnabled()) return {};
  if (!m_Clip) engine::LogError("PlayableAnimation {} has no Clip", GetNode().GetName());
  m_Player.Stop();
  m_Delay.Stop();
  m_Listener = std::move(listener);
  if (BlockingInput && GetWidgetProvider()) {
    m_InputBlocking = GetWidgetProvider()->GetScreenHolder()->GetInputBlockingTicket();
  }
  BeginAfterDelay(speed);
  // Last, as who waited for an earlier play goes on within this call.
  const engine::TaskSource<> earlier = std::exchange(m_End, {});
  const Task<> end = m_End.GetTask();
  earlier.SetResult();
  return end;
}

void PlayableAnimation::BeginAfterDelay(float speed) {
  if (StartDelay <= 0) return Begin(speed);
  engine::Sequence delay(*this);
  m_Delay = delay.Wait(StartDelay).Chain([this, speed] { Begin(speed); });
}

void PlayableAnimation::Begin(float speed) {
  for (Event& event : Events) event.wasCalled = false;
  m_Player.SetTime(0);
  m_Player.SetSpeed(speed);
  m_Player.Play();
  if (m_Listener) m_Listener->OnStarted();
}

void PlayableAnimation::OnStep() {
  if (SpeedUpOnTap && engine::GameInput().GetPointer().wentDown) Hurry();
  for (Event& event : Events) {
    if (event.wasCalled || m_Player.Time() < event.Time * m_Player.Length()) continue;
    event.wasCalled = true;
    engine::EventList::Run(event.Action);  // may play anew or end this
  }
  if (!m_Player.IsPlaying() || !m_Player.IsDone()) return;
  if (Loop && StartDelay > 0) {
    Rewind();
    m_Player.Stop();
    BeginAfterDelay(m_Player.Speed());
    TellEnd();
  } else if (Loop && m_Player.Length() > 0) {
    m_Player.SetTime(std::fmod(m_Player.Time(), m_Player.Length()));
    for (Event& event : Events) event.wasCalled = false;
    TellEnd();
  } else {
    m_Player.Pose();
    End();
  }
}

void PlayableAnimation::End() {
  m_Delay.Stop();
  m_Player.Stop();
  TellEnd();
}

void PlayableAnimation::TellEnd() {
  m_InputBlocking.Dispose();
  // Whoever is told may begin the next play.
  const auto listener = std::exchange(m_Listener, {});
  m_End.SetResult();
  if (listener) listener->OnFinished();
}

void PlayableAnimation::Rewind() {
  m_Player.SetTime(ResetState == AnimationReset::Beginning ? 0
                   : ResetState == AnimationReset::End     ? m_Player.Length()
                                                           : m_Player.Length() * ResetTime);
  m_Player.Pose();
}

void PlayableAnimation::Restart() {
  Rewind();
  End();
}

void PlayableAnimation::OnEnabled() {
  if (AutoPlay) Play();
}

void PlayableAnimation::OnDisabled() {
  const auto listener = std::exchange(m_Listener, {});
  if (!m_End.IsFinished() || IsPlaying() || m_Delay.IsAlive()) Restart();
  if (listener) listener->OnCancelled();
}

}  // namespace velmora
