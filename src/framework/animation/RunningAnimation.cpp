#include "framework/animation/RunningAnimation.h"

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

std::shared_ptr<IAnimationTask> RunningAnimation::Play(std::shared_ptr<AnimationCommand> command,
                                                       AnimationCommandSettings settings) {
  const auto animation = engine::Make<RunningAnimation>(std::move(command), settings);
  animation->Run(nullptr);
  return animation;
}

void RunningAnimation::Run(engine::Ref<IAnimationTaskHandler> handler) {
  m_StartedAt = engine::GameClock().Now();
  Forget(PlayCommand(std::move(handler)));
}

engine::Task<> RunningAnimation::PlayCommand(engine::Ref<IAnimationTaskHandler> handler) {
  std::exception_ptr error;
  try {
    co_await m_AnimationCommand->PlayAsync();
  } catch (...) {
    error = std::current_exception();
  }
  // Whatever fails here, who waits is released.
  try {
    if (handler) handler->AnimationCompleted();
    // Taken out first: it may set another one, which is then called too.
    while (const auto action = std::exchange(m_CompleteAction, nullptr)) action();
  } catch (...) {
    if (!error) error = std::current_exception();
  }
  m_AnimationCommand = nullptr;
  if (error) {
    m_End.SetError(error);
  } else {
    m_End.SetResult();
  }
}

void RunningAnimation::Drop() {
  m_AnimationCommand = nullptr;
  m_End.SetResult();
}

engine::Task<> RunningAnimation::Abandon() {
  // Frame after frame: some commands make what they play only when it is their turn.
  while (const auto command = m_AnimationCommand) {
    command->Abandon();
    if (!Finished()) co_await engine::NextFrame();
  }
}

IAnimationTask& RunningAnimation::OnComplete(std::function<void()> callback) {
  // It may have ended before its player could hand it out.
  if (Finished()) {
    callback();
  } else {
    m_CompleteAction = std::move(callback);
  }
  return *this;
}

IAnimationTask& RunningAnimation::OnForceComplete(std::function<void()> callback) {
  m_ForceCompleteAction = std::move(callback);
  return *this;
}

void RunningAnimation::ForceComplete() {
  const double played = m_StartedAt ? engine::GameClock().Now() - *m_StartedAt : 0;
  if (played < m_Settings.UnskipableTime) return;
  // Held: the animation may end within the call, and lets go of its commands then.
  if (const auto command = m_AnimationCommand) command->ForceComplete();
  if (const auto action = m_ForceCompleteAction) action();
}

}  // namespace velmora
