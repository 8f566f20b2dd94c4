#pragma once

#include "framework/animation/AnimationCommand.h"

namespace velmora {

struct ParallelOptions {
  bool skippable = true;
  bool waitForFirst = false;  // the first that ends force-completes the others
};

// Plays its commands together, and ends when all have ended. When one fails, the others are
// abandoned.
class ParallelAnimationCommand final : public AnimationCommand {
 public:
  explicit ParallelAnimationCommand(AnimationCommands tasks, ParallelOptions options = {})
      : m_Tasks(WithoutEmpty(std::move(tasks))), m_Options(options) {}

  void ForceComplete() override;
  void Abandon() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;
  engine::Task<> PlayAll(std::vector<engine::Task<>> plays);
  engine::Task<> PlayAndSkipOthers(std::shared_ptr<AnimationCommand> task);

  AnimationCommands m_Tasks;
  ParallelOptions m_Options;
  bool m_Skipped = false;
};

// As one command: Empty, the only one, or all of them in parallel.
std::shared_ptr<AnimationCommand> Together(AnimationCommands commands);

}  // namespace velmora
