#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/audio/IAudioAction.h"

namespace velmora {

// Plays a sound; nothing while the player has muted them.
class PlayAudioActionAnimationCommand final : public AnimationCommand {
 public:
  struct Options {
    bool waitForFinish = false;
    bool resetActionState = false;  // a sequence of clips begins again
    float pitch = 1;
    bool skippable = true;  // else it is heard to its end whatever happens
  };
  PlayAudioActionAnimationCommand(AudioActionSettingsId action, Options options)
      : m_Action(std::move(action)), m_Options(options) {}
  explicit PlayAudioActionAnimationCommand(AudioActionSettingsId action)
      : PlayAudioActionAnimationCommand(std::move(action), Options()) {}

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  AudioActionSettingsId m_Action;
  Options m_Options;
  engine::Ref<IAudioAction> m_PlayingAction;
};

}  // namespace velmora
