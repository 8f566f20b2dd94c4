#pragma once

#include <memory>

#include "services/delivery/IAssetDeliveryRequest.h"
#include "services/delivery/SlotAssetDeliverySettings.h"

namespace velmora {

// Brings asset packs to the device. Once a pack is there, the assets of its bundles load like all
// others. There is no such service when the list of packs can't be read: its packs then count as
// failed.
class IAssetDeliveryService {
 public:
  virtual ~IAssetDeliveryService() = default;
  // Null when nobody asked for the pack yet and it is not on the device.
  virtual std::shared_ptr<const IAssetDeliveryRequest> GetRequest(
      const SlotAssetPackSettings& pack) const = 0;
  // Everybody who asks for a pack gets the same request; a new one when that failed or was
  // cancelled.
  virtual std::shared_ptr<const IAssetDeliveryRequest> DownloadAssetPack(
      const SlotAssetPackSettings& pack) = 0;
};

}  // namespace velmora
