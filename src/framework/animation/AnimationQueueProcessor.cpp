#include "framework/animation/AnimationQueueProcessor.h"

#include "engine/log/LogFailure.h"

namespace velmora {
namespace {

// A listener that fails must not stop the queue.
void Tell(const engine::Signal<const IAnimationTask&>& signal, const IAnimationTask& animation) {
  engine::LogFailure([&] { signal.Emit(animation); }, "A listener of an animation queue failed");
}

}  // namespace

std::shared_ptr<IAnimationTask> AnimationQueueProcessor::PlayAnimation(
    std::shared_ptr<AnimationCommand> command, AnimationCommandSettings settings) {
  if (!command) {
    engine::LogError("Animation Command is null. Command is not played");
    command = AnimationCommand::Empty();
  }
  const auto animation = engine::Make<RunningAnimation>(std::move(command), settings);
  m_AnimationQueue.push_back(animation);
  PlayQueue();
  return animation;
}

void AnimationQueueProcessor::PlayQueue() {
  // Animations that end at once come back here within Run: this loop goes on with the next, so that
  // a long queue of them takes no stack.
  if (std::exchange(m_IsPlayingQueue, true)) return;
  while (!m_CurrentAnimation && !m_AnimationQueue.empty()) {
    const auto next = m_CurrentAnimation = m_AnimationQueue.front();
    m_AnimationQueue.pop_front();
    Tell(OnAnimationStart, *next);
    next->Run(*this);
  }
  m_IsPlayingQueue = false;
}

void AnimationQueueProcessor::AnimationCompleted() {
  const auto finished = std::exchange(m_CurrentAnimation, nullptr);
  Tell(OnAnimationFinish, *finished);
  PlayQueue();
}

void AnimationQueueProcessor::DeInitialize() {
  const auto current = m_CurrentAnimation;
  ForceComplete();
  if (current) engine::Forget(current->Abandon());
}

void AnimationQueueProcessor::ForceComplete() {
  // Taken first: the current animation may end within the call, and would start the next.
  const auto dropped = std::exchange(m_AnimationQueue, {});
  if (const auto current = m_CurrentAnimation) current->ForceComplete();
  for (const auto& animation : dropped) animation->Drop();
}

}  // namespace velmora
