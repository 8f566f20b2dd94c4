#pragma once

#include <map>
#include <string>

#include "engine/data/AssetStore.h"
#include "services/delivery/IAssetDeliveryCoreService.h"
#include "services/delivery/IAssetDeliveryService.h"

namespace velmora {

class AndroidAssetDeliveryService final : public engine::Object, public IAssetDeliveryService {
 public:
  // `packOfBundle`: by the names of the bundles.
  AndroidAssetDeliveryService(std::map<std::string, std::string> packOfBundle,
                              engine::Ref<IAssetDeliveryCoreService> coreService)
      : m_PackOfBundle(std::move(packOfBundle)), m_CoreService(std::move(coreService)) {}

  std::shared_ptr<const IAssetDeliveryRequest> GetRequest(
      const SlotAssetPackSettings& pack) const override;
  std::shared_ptr<const IAssetDeliveryRequest> DownloadAssetPack(
      const SlotAssetPackSettings& pack) override;

  // Where an asset is to be read from: bundles of packs on the device lie in the packs' folders.
  std::string AddressablesTransformFunc(const engine::AssetLocation& location) const;

 private:
  void OnAssetPackInfoUpdated(const AssetPackInfo& info);
  void RequestToUseMobileData();

  std::map<std::string, std::string> m_PackOfBundle;
  engine::Ref<IAssetDeliveryCoreService> m_CoreService;
  std::map<std::string, std::shared_ptr<AndroidAssetDeliveryRequest>> m_Requests;  // by pack
  bool m_UseMobileDataRequested = false;
};

}  // namespace velmora
