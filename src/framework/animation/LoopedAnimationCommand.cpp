#include "framework/animation/LoopedAnimationCommand.h"

#include "engine/log/Log.h"

namespace velmora {
namespace {

constexpr int kMostLoops = 100000;

}  // namespace

engine::Task<> LoopedAnimationCommand::PlayInternal() {
  while (!m_Complete && (m_Loops == -1 || m_CurrentLoop < m_Loops)) {
    co_await m_Command->PlayAsync();
    if (++m_CurrentLoop > kMostLoops) {
      engine::LogError(
          "LoopedAnimationCommand: Looping too many times, something is wrong. It can be caused by "
          "not resetting the command.");
      co_return;
    }
    if (!m_Complete && m_LoopUntilFunction && m_LoopUntilFunction()) {
      ForceComplete();
      co_return;
    }
  }
}

void LoopedAnimationCommand::ForceComplete() {
  if (m_CurrentLoop < m_GuaranteeLoops) return;
  AnimationCommand::ForceComplete();
  m_Complete = true;
  m_Command->ForceComplete();
}

void LoopedAnimationCommand::Abandon() {
  AnimationCommand::ForceComplete();
  m_Complete = true;
  m_Command->Abandon();
}

void LoopedAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_Complete = false;
  m_CurrentLoop = 0;
  m_Command->Reset();
}

}  // namespace velmora
