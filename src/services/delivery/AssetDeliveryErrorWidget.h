/*
 * Declares a widget that appears with one clip, loops another and leaves with a third.
 */
#pragma once

#include "engine/motion/AnimationClip.h"
#include "framework/animation/PlayableAnimation.h"

namespace velmora {

// The sign that a download failed.
class AssetDeliveryErrorWidget final : public ScreenWidget {
  ENGINE_TYPE(AssetDeliveryErrorWidget)
 public:
  void Show();
  void Hide();

 private:
  // The token belongs to the routine that Show or Hide started; it is checked after the clip,
  // before the next step.
  engine::Task<> PlayShowAndIdle(engine::CancellationToken token);
  engine::Task<> PlayHide(engine::CancellationToken token);
  engine::Task<> Play(std::shared_ptr<engine::AnimationClip> clip, bool loop);

  engine::Ref<PlayableAnimation> m_PlayableAnimation;
  std::shared_ptr<engine::AnimationClip> m_ShowAnimationClip;
  std::shared_ptr<engine::AnimationClip> m_IdleAnimationClip;
  std::shared_ptr<engine::AnimationClip> m_HideAnimationClip;
};

}  // namespace velmora
