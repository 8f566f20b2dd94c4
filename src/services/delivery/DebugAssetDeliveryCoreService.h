#pragma once

#include "engine/object/Object.h"
#include "services/delivery/IAssetDeliveryCoreService.h"

namespace velmora {

// Stands before the one who really brings the packs, and lets testers see how the game takes a
// download that fails or lasts.
class DebugAssetDeliveryCoreService final : public engine::Object,
                                            public IAssetDeliveryCoreService {
 public:
  explicit DebugAssetDeliveryCoreService(std::unique_ptr<IAssetDeliveryCoreService> real)
      : m_Real(std::move(real)) {}

  // The next download fails with this error.
  void SimulateFail(AssetDeliveryErrorCode error);
  // Downloads take seven seconds and bring nothing.
  void SimulateLongDownloads();
  void StopSimulation() { m_DebugFeature = AssetDeliveryDebugFeature::Standard; }

  std::shared_ptr<AndroidAssetDeliveryRequest> DownloadAssetPack(
      const std::string& name, std::function<void(const AssetPackInfo&)> onUpdate) override;
  void RequestToUseMobileData(std::function<void(bool)> onAnswer) override {
    m_Real->RequestToUseMobileData(std::move(onAnswer));
  }
  std::string GetAssetPackPath(const std::string& name) const override {
    return m_Real->GetAssetPackPath(name);
  }

 private:
  enum class AssetDeliveryDebugFeature { Standard, Fail, LongDownload };

  std::unique_ptr<IAssetDeliveryCoreService> m_Real;
  AssetDeliveryDebugFeature m_DebugFeature = AssetDeliveryDebugFeature::Standard;
  AssetDeliveryErrorCode m_ErrorCode = AssetDeliveryErrorCode::NoError;
};

}  // namespace velmora
