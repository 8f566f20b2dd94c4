#pragma once

#include <functional>

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Plays a command again and again: `loops` times (-1: for ever), or until `loopUntil`, asked after
// each time, says so. Can't be skipped before it has played `guaranteedLoops` times.
class LoopedAnimationCommand final : public AnimationCommand {
 public:
  explicit LoopedAnimationCommand(std::shared_ptr<AnimationCommand> command, int loops = -1,
                                  int guaranteedLoops = 0,
                                  std::function<bool()> loopUntil = nullptr)
      : m_Command(std::move(command)),
        m_Loops(loops),
        m_GuaranteeLoops(guaranteedLoops),
        m_LoopUntilFunction(std::move(loopUntil)) {}

  void ForceComplete() override;
  void Abandon() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;

  std::shared_ptr<AnimationCommand> m_Command;
  int m_Loops;
  int m_CurrentLoop = 0;
  bool m_Complete = false;
  int m_GuaranteeLoops;
  std::function<bool()> m_LoopUntilFunction;
};

}  // namespace velmora
