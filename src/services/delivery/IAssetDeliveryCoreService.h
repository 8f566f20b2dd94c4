#pragma once

#include <functional>
#include <memory>
#include <string>

#include "services/delivery/IAssetDeliveryRequest.h"

namespace velmora {

// Who really brings the packs, for AndroidAssetDeliveryService: the store, or what takes its place.
class IAssetDeliveryCoreService {
 public:
  virtual ~IAssetDeliveryCoreService() = default;
  // `onUpdate` hears what comes after the returned state, never within this call.
  virtual std::shared_ptr<AndroidAssetDeliveryRequest> DownloadAssetPack(
      const std::string& name, std::function<void(const AssetPackInfo&)> onUpdate) = 0;
  // Asks the player; `onAnswer` hears whether it is allowed.
  virtual void RequestToUseMobileData(std::function<void(bool)> onAnswer) = 0;
  // The folder of a pack that is on the device; empty when it is not, or when its content lies in
  // the game's own folder.
  virtual std::string GetAssetPackPath(const std::string& name) const = 0;
};

}  // namespace velmora
