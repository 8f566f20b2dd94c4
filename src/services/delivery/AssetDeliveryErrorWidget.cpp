/*
 * Plays the sign's show, idle and hide clips on one shared animation. Show and Hide each stop the
 * running routine first, so the latest call wins.
 */
#include "services/delivery/AssetDeliveryErrorWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

using engine::CancellationToken;
using engine::Task;

ENGINE_DESCRIBE(AssetDeliveryErrorWidget) {
  fields.Add("m_PlayableAnimation", m_PlayableAnimation);
  fields.Add("m_ShowAnimationClip", m_ShowAnimationClip);
  fields.Add("m_IdleAnimationClip", m_IdleAnimationClip);
  fields.Add("m_HideAnimationClip", m_HideAnimationClip);
}

void AssetDeliveryErrorWidget::Show() {
  StopRoutines();
  GetNode().SetActive(true);
  Forget(PlayShowAndIdle(GetRoutineToken()));
}

void AssetDeliveryErrorWidget::Hide() {
  // Already out of sight, so there is nothing to play.
  if (!GetNode().IsActiveInTree()) return;
  StopRoutines();
  Forget(PlayHide(GetRoutineToken()));
}

Task<> AssetDeliveryErrorWidget::PlayShowAndIdle(CancellationToken token) {
  co_await Play(m_ShowAnimationClip, false);
  // A Hide during the show clip cancels the token; idle must not replace the hide clip.
  token.ThrowIfCancelled();
  Forget(Play(m_IdleAnimationClip, true));
}

Task<> AssetDeliveryErrorWidget::PlayHide(CancellationToken token) {
  co_await Play(m_HideAnimationClip, false);
  // A new Show in the meantime keeps the node active.
  token.ThrowIfCancelled();
  GetNode().SetActive(false);
}

Task<> AssetDeliveryErrorWidget::Play(std::shared_ptr<engine::AnimationClip> clip, bool loop) {
  m_PlayableAnimation->ChangeClip(std::move(clip));
  m_PlayableAnimation->SetLoop(loop);
  return m_PlayableAnimation->PlayAsync();
}

}  // namespace velmora
