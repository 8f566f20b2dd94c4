#pragma once

#include "framework/animation/AnimationCommand.h"

namespace velmora {

enum class ParallelEnd {
  All,    // ends when all have ended
  First,  // the first that ends force-completes the others; those that can't be skipped count too
};

// Plays its commands together.
class ParallelAnimationCommand final : public AnimationCommand {
 public:
  explicit ParallelAnimationCommand(AnimationCommands tasks, bool skippable = true,
                                    ParallelEnd end = ParallelEnd::All)
      : m_Tasks(WithoutEmpty(std::move(tasks))), m_End(end), m_Skippable(skippable) {}

  void ForceComplete() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;
  engine::Task<> PlayAndSkipOthers(std::shared_ptr<AnimationCommand> task);

  AnimationCommands m_Tasks;
  ParallelEnd m_End;
  bool m_Skippable;
  bool m_Skipped = false;
};

}  // namespace velmora
