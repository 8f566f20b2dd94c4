#pragma once

#include "engine/canvas/Label.h"
#include "engine/motion/AnimationClip.h"
#include "engine/scene/EventList.h"
#include "framework/animation/PlayableAnimation.h"

namespace velmora {

// How far a download is. Its node is only active while there is something to see.
class AssetDeliveryStatusWidget final : public ScreenWidget {
  ENGINE_TYPE(AssetDeliveryStatusWidget)
 public:
  void Show();
  void Hide();
  void UpdateProgress(float progress);

  engine::Task<> AnimateDownloadStart();
  // Ends hidden.
  engine::Task<> AnimateDownloadFinish();

 private:
  engine::Task<> Play(std::shared_ptr<engine::AnimationClip> clip);

  engine::EventList Finished;                 // nothing is missing any more
  engine::Ref<engine::Label> m_ProgressText;  // may be missing
  engine::Ref<PlayableAnimation> m_ProgressPanelAnimation;
  std::shared_ptr<engine::AnimationClip> m_ProgressPanelShowAnim;
  std::shared_ptr<engine::AnimationClip> m_ProgressPanelDoneAnim;
  std::shared_ptr<engine::AnimationClip> m_ProgressPanelHideAnim;
};

}  // namespace velmora
