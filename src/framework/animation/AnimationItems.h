#pragma once

#include <vector>

#include "engine/motion/Puppet.h"
#include "engine/motion/TweenAnimator.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/EventList.h"
#include "framework/animation/IAnimationItem.h"
#include "framework/animation/PlayClipAnimationCommand.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

// The kinds of items that a SimpleFullAnimationSetup may list.

class PlayAnimationClipItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayAnimationClipItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  engine::Ref<ClipAnimator> m_Animation;
  std::shared_ptr<engine::AnimationClip> m_Clip;
  AnimationCommandBehaviour m_CommandMode = AnimationCommandBehaviour::Skippable;
  AnimFinishAction m_OnFinish = AnimFinishAction::SampleEnd;
};

class PlayTweenerAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayTweenerAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  engine::Ref<engine::TweenAnimator> TweenAnimator;
  AnimationSkipMode SkipMode = AnimationSkipMode::FullySkippable;
};

// Plays no playlists.
class PlaySoundAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlaySoundAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  AudioActionSettingsId Audio;
  bool Wait = false;
  bool Skip = true;
  bool Reset = false;
};

// The music stops on the spot, until other music plays.
class SilenceMusicAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(SilenceMusicAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;
};

// Lets a puppet play a clip, above all that it plays already.
class PlayPuppetAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayPuppetAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  engine::Ref<engine::Puppet> m_Puppet;
  std::string m_Clip;
  bool m_Loop = false;  // until it is skipped
  float m_FadeoutDuration = 0.2f;
  bool m_BlockIfPlaying = false;  // nothing happens while that clip plays
  bool m_Wait = true;             // else it plays on by itself
};

// The particles fly on by themselves.
class PlayParticlesAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayParticlesAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  engine::Ref<engine::ParticleSystem> m_Particles;
};

// Runs operations at moments of its own:
//
//   "TimedEvents": [{"Time": 0.4, "Action": [["Coin", "Show"]]}]
class VeylEventAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(VeylEventAnimationItem)
 public:
  struct TimedEvent {
    float Time = 0;  // seconds from its start
    std::vector<engine::EventList::Call> Action;
    void DescribeTo(engine::Fields& fields);
  };
  std::shared_ptr<AnimationCommand> GetAnimationTask(
      const AnimationContext& context) const override;

 private:
  std::vector<TimedEvent> TimedEvents;
};

}  // namespace velmora
