#pragma once

#include "engine/motion/Puppet.h"

namespace velmora {

// Plays what a template chose of a puppet's clips, one at a time:
//
//   "SkeletonAnimationControler": {"m_SkeletonGraphic": "Puppet", "m_UseMultipleAnimations": true,
//                                  "m_Animations": ["start", "loop", "end"]}
//
//   co_await m_Controller->PlayAnimationAsync(0);
class SkeletonAnimationControler final : public engine::Component {
  ENGINE_TYPE(SkeletonAnimationControler)
 public:
  void SetSkeletonGraphic(engine::Ref<engine::Puppet> puppet) { m_SkeletonGraphic = puppet; }

  void PlayAnimation() { Play(m_Animation); }
  void PlayAnimation(int index);
  // End with the clip (or its first time round), which then shows its first pose again, or when
  // something else plays instead; at once when there is no such clip.
  engine::Task<> PlayAnimationAsync();
  engine::Task<> PlayAnimationAsync(int index);

  void SetLoop(bool loop);
  void Restart();         // ends all that plays
  void ClearAnimation();  // the same for its own clip, at once
  // Stands on the first pose.
  void InitAnimation(int index);
  // -1: not in the list.
  int GetAnimationIndex(const std::string& animation) const;

 private:
  using Motion = std::shared_ptr<engine::PuppetMotion>;

  void OnEnabled() override;
  void OnFrame() override;
  const std::string& AnimationAt(int index) const;  // empty: none
  Motion Play(const std::string& animation);
  static engine::Task<> EndOf(engine::Ref<engine::Puppet> puppet, Motion motion);

  engine::Ref<engine::Puppet> m_SkeletonGraphic;
  bool m_UseMultipleAnimations = false;
  std::string m_Animation;
  std::vector<std::string> m_Animations;
  // With manual time, the part of the clip that has passed; moved by other animations.
  float m_Progress = 0;
  bool m_UseManualTime = false;
  bool m_Loop = false;
  bool m_ClearBeforePlay = false;
  Motion m_CurrentAnimationData;
};

// Puts a puppet's clip back to its start.
class SkeletonAnimationResetter final : public engine::Component {
  ENGINE_TYPE(SkeletonAnimationResetter)
 public:
  void ResetToSetupPose();
  static void ResetToSetupPose(engine::Puppet& puppet);

 private:
  engine::Ref<engine::Puppet> m_SkeletonGraphic;
};

}  // namespace velmora
