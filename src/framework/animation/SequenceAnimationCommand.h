#pragma once

#include <functional>

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Plays its commands one after another, then `onComplete`, which one force-complete leaves alone
// and only a second one skips.
class SequenceAnimationCommand final : public AnimationCommand {
 public:
  using Builder = std::function<AnimationCommands()>;

  explicit SequenceAnimationCommand(AnimationCommands tasks,
                                    std::shared_ptr<AnimationCommand> onComplete = nullptr)
      : m_Tasks(WithoutEmpty(std::move(tasks))), m_OnCompleteTask(std::move(onComplete)) {}
  // Asked for the commands when the sequence plays for the first time.
  explicit SequenceAnimationCommand(Builder builder) : m_TaskBuilder(std::move(builder)) {}

  // Those it asks for after it was force-completed are skipped, too. Else they play in full.
  void SkipLateCommands() { m_SkipsLateCommands = true; }
  // When force-completed it ends with the command that plays, and leaves out all others.
  void OnForceCompleteEarlyOut() { m_EarlyOut = true; }

  void ForceComplete() override;
  void Abandon() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;
  void SkipTasks(void (AnimationCommand::*skip)(), bool withOnComplete);

  AnimationCommands m_Tasks;
  Builder m_TaskBuilder;
  bool m_SkipsLateCommands = false;
  bool m_EarlyOut = false;
  bool m_ForceComplete = false;
  std::shared_ptr<AnimationCommand> m_OnCompleteTask;
};

// As one command: Empty, the only one, or all of them one after another.
std::shared_ptr<AnimationCommand> InTurn(AnimationCommands commands);

}  // namespace velmora
