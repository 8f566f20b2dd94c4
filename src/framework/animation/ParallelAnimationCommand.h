#pragma once

#include "framework/animation/AnimationCommand.h"

namespace velmora {

struct ParallelOptions {
  bool skippable = true;
  bool waitForFirst = false;  // the first that ends force-completes the others
};

// Plays its commands together, and ends when all have ended.
class ParallelAnimationCommand final : public AnimationCommand {
 public:
  explicit ParallelAnimationCommand(AnimationCommands tasks, ParallelOptions options = {})
      : m_Tasks(WithoutEmpty(std::move(tasks))), m_Options(options) {}

  void ForceComplete() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;
  engine::Task<> PlayAndSkipOthers(std::shared_ptr<AnimationCommand> task);

  AnimationCommands m_Tasks;
  ParallelOptions m_Options;
  bool m_Skipped = false;
};

}  // namespace velmora
