#pragma once

#include "engine/object/Signal.h"
#include "framework/games/GameHandle.h"
#include "services/delivery/IAssetDeliveryService.h"

namespace velmora {

// Content that comes in an asset pack.
class AssetDeliveryGameBundleAssetProvider final : public engine::Object,
                                                   public IGameBundleAssetProvider {
 public:
  // Without a delivery service the pack can't be fetched.
  AssetDeliveryGameBundleAssetProvider(SlotAssetPackSettingsId assetSettings,
                                       engine::Ref<IAssetDeliveryService> deliveryService);

  // May be null: nobody asked for the pack yet.
  const std::shared_ptr<const IAssetDeliveryRequest>& GetRequest() const { return m_Request; }
  // A download was asked for; its request may have ended already.
  engine::Signal<std::shared_ptr<const IAssetDeliveryRequest>> DownloadStart;

  bool IsReady() const override { return m_Request && m_Request->IsReady(); }
  bool IsLoading() const override { return m_Request && !m_Request->IsDone(); }
  // False at once while a download runs already.
  engine::Task<bool> LoadAssetBundle() override;

 private:
  std::shared_ptr<const IAssetDeliveryRequest> Download() const;

  SlotAssetPackSettingsId m_AssetSettings;
  engine::Ref<IAssetDeliveryService> m_AssetDeliveryService;
  std::shared_ptr<const IAssetDeliveryRequest> m_Request;
};

}  // namespace velmora
