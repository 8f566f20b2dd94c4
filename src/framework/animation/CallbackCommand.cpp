/*
 * Runs the stored function within the call that starts the command, without looking at
 * m_Cancellation, so a skip never drops its effect.
 */
#include "framework/animation/CallbackCommand.h"

#include "engine/task/Waits.h"

namespace velmora {

engine::Task<> CallbackCommand::PlayInternal() {
  m_Action();
  return {};
}

engine::Task<> InvokeDelegateAnimationCommand::PlayInternal() {
  m_Action();
  // Such a short time starts no delay, and the command ends at once.
  if (m_Seconds < 0.001) return {};
  return engine::Delay(m_Seconds);
}

}  // namespace velmora
