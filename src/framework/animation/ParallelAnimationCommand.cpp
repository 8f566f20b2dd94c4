#include "framework/animation/ParallelAnimationCommand.h"

#include <algorithm>

#include "engine/task/Waits.h"

namespace velmora {

using engine::Task;

Task<> ParallelAnimationCommand::PlayInternal() {
  std::vector<Task<>> plays;
  for (const auto& task : m_Tasks) {
    Task<> play = m_Options.waitForFirst ? PlayAndSkipOthers(task) : task->PlayAsync();
    // What has ended needs no waiting for.
    if (!play.IsFinished() || play.HasFailed()) plays.push_back(std::move(play));
  }
  return plays.empty() ? Task<>() : PlayAll(std::move(plays));
}

Task<> ParallelAnimationCommand::PlayAll(std::vector<Task<>> plays) {
  std::exception_ptr error;
  try {
    co_await engine::WhenAll(plays);
  } catch (const std::exception&) {
    error = std::current_exception();
  }
  if (!error) co_return;
  // Nobody could skip the others any more.
  while (!std::ranges::all_of(plays, &Task<>::IsFinished)) {
    for (const auto& task : m_Tasks) task->Abandon();
    co_await engine::NextFrame();
  }
  std::rethrow_exception(error);
}

Task<> ParallelAnimationCommand::PlayAndSkipOthers(std::shared_ptr<AnimationCommand> task) {
  co_await task->PlayAsync();
  if (!std::exchange(m_Skipped, true)) ForceComplete();
}

void ParallelAnimationCommand::ForceComplete() {
  if (!m_Options.skippable) return;
  AnimationCommand::ForceComplete();
  for (const auto& task : m_Tasks) task->ForceComplete();
}

void ParallelAnimationCommand::Abandon() {
  AnimationCommand::ForceComplete();
  for (const auto& task : m_Tasks) task->Abandon();
}

void ParallelAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_Skipped = false;
  for (const auto& task : m_Tasks) task->Reset();
}

std::shared_ptr<AnimationCommand> Together(AnimationCommands commands) {
  commands = WithoutEmpty(std::move(commands));
  if (commands.empty()) return AnimationCommand::Empty();
  if (commands.size() == 1) return commands.front();
  return engine::Make<ParallelAnimationCommand>(std::move(commands));
}

}  // namespace velmora
