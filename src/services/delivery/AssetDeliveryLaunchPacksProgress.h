#pragma once

#include <memory>
#include <vector>

#include "engine/canvas/Label.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/screens/ProgressBarWidget.h"
#include "services/delivery/IAssetDeliveryRequest.h"

namespace velmora {

// Shows the download of the launch packs on the loading scene. Its node holds the bar and the text
// and is only active meanwhile.
class AssetDeliveryLaunchPacksProgress final : public engine::Component {
  ENGINE_TYPE(AssetDeliveryLaunchPacksProgress)
 public:
  void SetProgress(const std::vector<std::shared_ptr<const IAssetDeliveryRequest>>& requests);
  void Hide();

 private:
  engine::Ref<engine::Label> DownloadProgress;
  engine::Ref<ProgressBarWidget> DownloadProgressBarWidget;
  engine::Ref<engine::Node> LoadingText;  // gives way meanwhile
  LocalizedTermId m_DownloadingTermId;
};

}  // namespace velmora
