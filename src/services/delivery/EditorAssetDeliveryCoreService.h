#pragma once

#include "services/delivery/IAssetDeliveryCoreService.h"

namespace velmora {

// For running without a store: the content of all packs lies in the game's own folder already.
class EditorAssetDeliveryCoreService final : public IAssetDeliveryCoreService {
 public:
  std::shared_ptr<AndroidAssetDeliveryRequest> DownloadAssetPack(
      const std::string& name, std::function<void(const AssetPackInfo&)>) override {
    return std::make_shared<AndroidAssetDeliveryRequest>(
        AssetPackInfo{.name = name, .status = AssetDeliveryStatus::Completed});
  }
  void RequestToUseMobileData(std::function<void(bool)>) override {}
  std::string GetAssetPackPath(const std::string&) const override { return ""; }
};

}  // namespace velmora
