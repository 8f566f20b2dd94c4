#include "framework/animation/LoopedAnimationCommand.h"

#include "engine/time/Clock.h"
#include "framework/animation/DelayAnimationCommand.h"

namespace velmora {
namespace {

constexpr double kRestSeconds = 0.2;

}  // namespace

engine::Task<> LoopedAnimationCommand::PlayInternal() {
  while (!m_Complete && (m_Loops == -1 || m_CurrentLoop < m_Loops)) {
    if (m_MakeCommand) m_Command = m_MakeCommand();
    const double start = engine::GameClock().Now();
    co_await m_Command->PlayAsync();
    ++m_CurrentLoop;
    if (!m_Complete && m_LoopUntilFunction && m_LoopUntilFunction()) {
      ForceComplete();
      co_return;
    }
    if (!m_Complete && m_Loops == -1 && engine::GameClock().Now() == start) {
      m_Rest = engine::Make<DelayAnimationCommand>(kRestSeconds);
      co_await m_Rest->PlayAsync();
    }
  }
}

void LoopedAnimationCommand::ForceComplete() {
  if (m_CurrentLoop < m_GuaranteeLoops) return;
  AnimationCommand::ForceComplete();
  m_Complete = true;
  m_Command->ForceComplete();
  if (m_Rest) m_Rest->ForceComplete();
}

void LoopedAnimationCommand::Abandon() {
  AnimationCommand::ForceComplete();
  m_Complete = true;
  m_Command->Abandon();
  if (m_Rest) m_Rest->ForceComplete();
}

void LoopedAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_Complete = false;
  m_CurrentLoop = 0;
  m_Command->Reset();
}

}  // namespace velmora
