#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {

engine::Task<> SequenceAnimationCommand::PlayInternal() {
  if (m_TaskBuilder) {
    m_Tasks = WithoutEmpty(std::exchange(m_TaskBuilder, nullptr)());
    if (m_ForceComplete && m_SkipsLateCommands) SkipTasks(&AnimationCommand::ForceComplete, false);
  }
  for (const auto& task : m_Tasks) {
    co_await task->PlayAsync();
    if (m_ForceComplete && m_EarlyOut) co_return;
  }
  if (m_OnCompleteTask) co_await m_OnCompleteTask->PlayAsync();
}

void SequenceAnimationCommand::ForceComplete() {
  const bool isSecond = std::exchange(m_ForceComplete, true);
  SkipTasks(&AnimationCommand::ForceComplete, isSecond);
}

void SequenceAnimationCommand::Abandon() {
  m_ForceComplete = true;
  SkipTasks(&AnimationCommand::Abandon, true);
}

void SequenceAnimationCommand::SkipTasks(void (AnimationCommand::*skip)(), bool withOnComplete) {
  AnimationCommand::ForceComplete();
  if (withOnComplete && m_OnCompleteTask) (*m_OnCompleteTask.*skip)();
  // From the last one back: the one that plays may end within the call, and the next one then
  // begins at once.
  for (size_t i = m_Tasks.size(); i-- > 0;) (*m_Tasks[i].*skip)();
}

void SequenceAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_ForceComplete = false;
  for (const auto& task : m_Tasks) task->Reset();
}

std::shared_ptr<AnimationCommand> InTurn(AnimationCommands commands) {
  commands = WithoutEmpty(std::move(commands));
  if (commands.empty()) return AnimationCommand::Empty();
  if (commands.size() == 1) return commands.front();
  return engine::Make<SequenceAnimationCommand>(std::move(commands));
}

}  // namespace velmora
