#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Component.h"

namespace velmora {

// Plays clips on its node, one at a time; from the start one of its own, if it has one:
//
//   "ClipAnimator": {"Clip": "characters/idle", "Loop": true}
class ClipAnimator final : public engine::Component {
  ENGINE_TYPE(ClipAnimator)
 public:
  // Where it is in a clip.
  struct State {
    std::shared_ptr<engine::AnimationClip> clip;
    double time = 0;
    bool loop = false;
  };
  State GetState() const { return {m_Player.Clip(), m_Player.Time(), m_IsLooping}; }

  void Play(const State& state);
  void Stop() { m_Player.Stop(); }  // everything stays where it is
  bool IsPlaying() const { return m_Player.IsPlaying(); }
  // Shows the start (0), the end (1) or a moment between them.
  void Pose(double part);

 private:
  void OnAwake() override;
  void OnEnabled() override;
  void OnDisabled() override { Stop(); }
  void Repeat();

  std::shared_ptr<engine::AnimationClip> m_Clip;
  bool m_Loop = false;
  bool m_IsLooping = false;
  engine::ClipPlayer m_Player;
};

}  // namespace velmora
