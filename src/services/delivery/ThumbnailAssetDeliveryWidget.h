#pragma once

#include "services/delivery/AssetDeliveryErrorWidget.h"
#include "services/delivery/AssetDeliveryStatusWidget.h"
#include "services/delivery/IAssetDeliveryRequest.h"

namespace velmora {

// Shows on a game's picture whether the game must be downloaded, how far that is, and whether it
// failed. The template "widgets/download" has one; it fills the picture.
class ThumbnailAssetDeliveryWidget final : public ScreenWidget {
  ENGINE_TYPE(ThumbnailAssetDeliveryWidget)
 public:
  // The game has to be downloaded.
  void Reset();
  void HideAll();
  // Hides all if the download is over and went well; null: there was none.
  void RefreshDownloadStatusElements(const std::shared_ptr<const IAssetDeliveryRequest>& request);
  // Follow a download to its end, from its start or from where it is.
  void AnimateDownload(std::shared_ptr<const IAssetDeliveryRequest> request);
  void AnimateDownloadProgressAndHide(std::shared_ptr<const IAssetDeliveryRequest> request);
  // For pictures that can't be tapped. Letting it go does not show the badge by itself.
  void ForceHideDownloadRequiredWidget(bool hide);

 private:
  engine::Task<> AnimateAll(std::shared_ptr<const IAssetDeliveryRequest> request,
                            engine::CancellationToken token);
  engine::Task<> AnimateProgress(std::shared_ptr<const IAssetDeliveryRequest> request,
                                 engine::CancellationToken token);
  void RefreshDownloadRequiredWidget(bool isActive);

  engine::Ref<AssetDeliveryStatusWidget> m_StatusWidget;
  engine::Ref<AssetDeliveryErrorWidget> m_ErrorWidget;
  engine::Ref<engine::Node> m_DownloadRequiredWidget;
  bool m_ForcedToHideDownloadRequiredWidget = false;
};

}  // namespace velmora
