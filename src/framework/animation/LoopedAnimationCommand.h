#pragma once

#include <functional>

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Plays a command again and again: `loops` times (-1: for ever), or until `loopUntil`, asked after
// each time, says so. Can't be skipped before it has played `guaranteedLoops` times. When an
// endless one has nothing to show, it rests 0.2 s after each time.
class LoopedAnimationCommand final : public AnimationCommand {
 public:
  explicit LoopedAnimationCommand(std::shared_ptr<AnimationCommand> command, int loops = -1,
                                  int guaranteedLoops = 0,
                                  std::function<bool()> loopUntil = nullptr)
      : m_Command(std::move(command)),
        m_Loops(loops),
        m_GuaranteeLoops(guaranteedLoops),
        m_LoopUntilFunction(std::move(loopUntil)) {}

  // Asked for a new command each time: one that was played wants a Reset before it plays again.
  using CommandMaker = std::function<std::shared_ptr<AnimationCommand>()>;
  explicit LoopedAnimationCommand(CommandMaker makeCommand,
                                  std::function<bool()> loopUntil = nullptr)
      : m_Command(Empty()),
        m_MakeCommand(std::move(makeCommand)),
        m_LoopUntilFunction(std::move(loopUntil)) {}

  void ForceComplete() override;
  void Abandon() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;

  std::shared_ptr<AnimationCommand> m_Command;
  CommandMaker m_MakeCommand;
  std::shared_ptr<AnimationCommand> m_Rest;
  int m_Loops = -1;
  int m_CurrentLoop = 0;
  bool m_Complete = false;
  int m_GuaranteeLoops = 0;
  std::function<bool()> m_LoopUntilFunction;
};

}  // namespace velmora
