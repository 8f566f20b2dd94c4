#pragma once

#include "engine/canvas/Image.h"
#include "engine/motion/Ease.h"
#include "framework/animation/AnimationCommand.h"
#include "framework/animation/IAnimationItem.h"
#include "framework/animation/PlayClipAnimationCommand.h"

namespace velmora {

enum class SpriteSheetCycleMode { Restart = 0, Yoyo = 1 };  // Yoyo: every second one backwards

// Pictures that are shown one after another.
struct SpriteSheetAnimationClip {
  std::vector<std::string> SpriteSheet;
  float Duration = 1;  // of a cycle
  engine::Ease ease = engine::Ease::Linear;
  float startDelay = 0;
  float endDelay = 0;
  std::int32_t cycles = 0;  // -1: endless; 0 is one
  SpriteSheetCycleMode CycleMode = SpriteSheetCycleMode::Restart;

  void DescribeTo(engine::Fields& fields);
};

// Plays such a clip on an image, such as a coin that turns.
class SpriteSheetAnimator final : public engine::Component {
  ENGINE_TYPE(SpriteSheetAnimator)
 public:
  const SpriteSheetAnimationClip& CurrentClip() const { return m_SpriteSheetAnimationClip; }
  bool IsPlaying() const { return m_IsPlaying; }

  void Play();
  void Stop() { m_IsPlaying = false; }
  float Progress() const { return m_Progress; }  // of the cycle, 0 to 1
  void SetProgress(float progress);

 private:
  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;

  engine::Ref<engine::Image> m_Target;
  SpriteSheetAnimationClip m_SpriteSheetAnimationClip;
  float m_Speed = 1;
  bool m_PlayAutomatically = false;

  float m_Progress = 0;
  int m_CurrentCycle = 0;
  bool m_IsPlaying = false;
};

// Shows the animator's node, plays its clip once through, and hides the node.
class PlaySpriteSheetAnimationCommand final : public AnimationCommand {
 public:
  PlaySpriteSheetAnimationCommand(engine::Ref<SpriteSheetAnimator> animator,
                                  AnimFinishAction finishAction)
      : m_Animator(std::move(animator)), m_FinishAction(finishAction) {}

 private:
  engine::Task<> PlayInternal() override;
  engine::Task<> Wait(double seconds);

  engine::Ref<SpriteSheetAnimator> m_Animator;
  AnimFinishAction m_FinishAction;
};

class PlaySpriteSheetAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlaySpriteSheetAnimationItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(const AnimationContext&) const override;

 private:
  engine::Ref<SpriteSheetAnimator> m_Animator;
  AnimFinishAction m_OnFinish = AnimFinishAction::SampleEnd;
};

}  // namespace velmora
