/*
 * Keeps a command's status in step with its playing, and holds the one shared command that stands
 * for no animation.
 */
#include "framework/animation/AnimationCommand.h"

namespace velmora {
namespace {

class EmptyAnimationCommand final : public AnimationCommand {
  engine::Task<> PlayInternal() override { return {}; }
};

}  // namespace

const std::shared_ptr<AnimationCommand>& AnimationCommand::Empty() {
  static const std::shared_ptr<AnimationCommand> empty = engine::Make<EmptyAnimationCommand>();
  return empty;
}

engine::Task<> AnimationCommand::PlayAsync() {
  m_Status = AnimationCommandStatus::Playing;
  co_await PlayInternal();
  // Read after the wait, so that a force-complete before or during the play counts; the flag stays
  // set until Reset.
  m_Status = m_Cancellation ? AnimationCommandStatus::Cancelled : AnimationCommandStatus::Completed;
}

void AnimationCommand::Reset() {
  m_Cancellation = false;
  m_Status = AnimationCommandStatus::Ready;
}

AnimationCommands WithoutEmpty(AnimationCommands commands) {
  std::erase_if(commands, [](const auto& command) {
    // Compares pointers: another command that happens to do nothing stays in the list.
    return !command || command == AnimationCommand::Empty();
  });
  return commands;
}

}  // namespace velmora
