/*
 * Switches a thumbnail between the badge, the progress and the error, polling a request once a
 * frame. Both ways to follow a download begin with HideAll, which stops the routines before it, so
 * that a new download replaces the old one's display. An end without success brings the badge
 * back, and a failure shows the error as well.
 */
#include "services/delivery/ThumbnailAssetDeliveryWidget.h"

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::CancellationToken;
using engine::Task;
using Request = std::shared_ptr<const IAssetDeliveryRequest>;

ENGINE_DESCRIBE(ThumbnailAssetDeliveryWidget) {
  fields.Add("m_StatusWidget", m_StatusWidget);
  fields.Add("m_ErrorWidget", m_ErrorWidget);
  fields.Add("m_DownloadRequiredWidget", m_DownloadRequiredWidget);
}

void ThumbnailAssetDeliveryWidget::Reset() {
  HideAll();
  RefreshDownloadRequiredWidget(true);
}

void ThumbnailAssetDeliveryWidget::HideAll() {
  StopRoutines();
  RefreshDownloadRequiredWidget(false);
  m_StatusWidget->Hide();
  m_ErrorWidget->Hide();
}

void ThumbnailAssetDeliveryWidget::RefreshDownloadStatusElements(const Request& request) {
  if (request && request->IsReady()) HideAll();
}

void ThumbnailAssetDeliveryWidget::ForceHideDownloadRequiredWidget(bool hide) {
  m_ForcedToHideDownloadRequiredWidget = hide;
  if (hide) RefreshDownloadRequiredWidget(false);
}

void ThumbnailAssetDeliveryWidget::RefreshDownloadRequiredWidget(bool isActive) {
  m_DownloadRequiredWidget->SetActive(isActive && !m_ForcedToHideDownloadRequiredWidget);
}

void ThumbnailAssetDeliveryWidget::AnimateDownload(Request request) {
  HideAll();
  // HideAll stops the running routines, so the token for the new one has to be taken after it.
  Forget(AnimateAll(std::move(request), GetRoutineToken()));
}

void ThumbnailAssetDeliveryWidget::AnimateDownloadProgressAndHide(Request request) {
  HideAll();
  m_StatusWidget->Show();
  Forget(AnimateProgress(std::move(request), GetRoutineToken()));
}

Task<> ThumbnailAssetDeliveryWidget::AnimateAll(Request request, CancellationToken token) {
  co_await m_StatusWidget->AnimateDownloadStart();
  // The start animation gets no token, so a stop during it is noticed only here, before progress
  // is drawn over a newer state.
  token.ThrowIfCancelled();
  co_await AnimateProgress(std::move(request), std::move(token));
}

Task<> ThumbnailAssetDeliveryWidget::AnimateProgress(Request request, CancellationToken token) {
  while (!request->IsDone()) {
    m_StatusWidget->UpdateProgress(request->Progress());
    co_await engine::NextFrame(token);
  }
  m_StatusWidget->UpdateProgress(request->Progress());
  if (request->IsReady()) {
    co_await m_StatusWidget->AnimateDownloadFinish();
    co_return;
  }
  Reset();
  // Has to follow Reset, which hides the error. Reset also stops this very routine, so nothing
  // after it may wait on the token.
  if (request->Failed()) m_ErrorWidget->Show();
}

}  // namespace velmora
