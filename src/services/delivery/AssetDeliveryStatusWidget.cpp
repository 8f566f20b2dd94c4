/*
 * Shows a download's percentage and plays the panel's clips around it: show at the start, then
 * done and hide at the end, all on one animation.
 */
#include "services/delivery/AssetDeliveryStatusWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(AssetDeliveryStatusWidget) {
  fields.Add("Finished", Finished.GetStoredCalls());
  fields.Add("m_ProgressText", m_ProgressText);
  fields.Add("m_ProgressPanelAnimation", m_ProgressPanelAnimation);
  fields.Add("m_ProgressPanelShowAnim", m_ProgressPanelShowAnim);
  fields.Add("m_ProgressPanelDoneAnim", m_ProgressPanelDoneAnim);
  fields.Add("m_ProgressPanelHideAnim", m_ProgressPanelHideAnim);
}

void AssetDeliveryStatusWidget::Show() { GetNode().SetActive(true); }
void AssetDeliveryStatusWidget::Hide() { GetNode().SetActive(false); }

void AssetDeliveryStatusWidget::UpdateProgress(float progress) {
  // Cuts off rather than rounds: 0.999 shows 99%, so 100% waits for the full pack.
  if (m_ProgressText) m_ProgressText->SetText(fmt::format("{}%", static_cast<int>(progress * 100)));
}

Task<> AssetDeliveryStatusWidget::AnimateDownloadStart() {
  Show();
  // Clears the figure left from an earlier download.
  UpdateProgress(0);
  return Play(m_ProgressPanelShowAnim);
}

Task<> AssetDeliveryStatusWidget::AnimateDownloadFinish() {
  // Listeners hear of the end before the closing clips, not after them.
  Finished.Emit();
  co_await Play(m_ProgressPanelDoneAnim);
  co_await Play(m_ProgressPanelHideAnim);
  // Only now, as the clips need the node visible.
  Hide();
}

Task<> AssetDeliveryStatusWidget::Play(std::shared_ptr<engine::AnimationClip> clip) {
  m_ProgressPanelAnimation->ChangeClip(std::move(clip));
  return m_ProgressPanelAnimation->PlayAsync();
}

}  // namespace velmora
