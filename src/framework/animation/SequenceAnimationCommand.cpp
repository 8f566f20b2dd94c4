#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {

engine::Task<> SequenceAnimationCommand::PlayInternal() {
  if (m_TaskBuilder) m_Tasks = std::exchange(m_TaskBuilder, nullptr)();
  for (const auto& task : m_Tasks) {
    co_await task->PlayAsync();
    if (m_ForceComplete && m_EarlyOut) co_return;
  }
  if (m_OnCompleteTask) co_await m_OnCompleteTask->PlayAsync();
}

void SequenceAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  if (m_ForceComplete && m_OnCompleteTask) m_OnCompleteTask->ForceComplete();
  m_ForceComplete = true;
  // From the last one back: the one that plays may end within the call, and the next one then
  // begins at once.
  for (size_t i = m_Tasks.size(); i-- > 0;) m_Tasks[i]->ForceComplete();
}

void SequenceAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_ForceComplete = false;
  for (const auto& task : m_Tasks) task->Reset();
}

}  // namespace velmora
