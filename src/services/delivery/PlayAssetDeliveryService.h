/*
 * A delivery core without any state of its own: each call goes on to the platform, and a
 * download's course is told through the callback.
 */
#pragma once

#include "services/delivery/IAssetDeliveryCoreService.h"

namespace velmora {

// Brings packs from the store.
class PlayAssetDeliveryService final : public IAssetDeliveryCoreService {
 public:
  std::shared_ptr<AndroidAssetDeliveryRequest> DownloadAssetPack(
      const std::string& name, std::function<void(const AssetPackInfo&)> onUpdate) override;
  void RequestToUseMobileData(std::function<void(bool)> onAnswer) override;
  std::string GetAssetPackPath(const std::string& name) const override;
};

}  // namespace velmora
