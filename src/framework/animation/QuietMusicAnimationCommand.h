#pragma once

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Lets the music step back while another command plays.
class QuietMusicAnimationCommand final : public AnimationCommand {
 public:
  QuietMusicAnimationCommand(std::shared_ptr<AnimationCommand> command, float decibels)
      : m_Command(std::move(command)), m_Decibels(decibels) {}

  void ForceComplete() override;
  void Abandon() override;
  void Reset() override;

 private:
  engine::Task<> PlayInternal() override;

  std::shared_ptr<AnimationCommand> m_Command;
  float m_Decibels;
};

}  // namespace velmora
