/*
 * Fetches one asset pack through the delivery service and waits, frame by frame, until its request
 * is done.
 */
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"

#include "engine/task/Waits.h"

namespace velmora {

AssetDeliveryGameBundleAssetProvider::AssetDeliveryGameBundleAssetProvider(
    SlotAssetPackSettingsId assetSettings, engine::Ref<IAssetDeliveryService> deliveryService)
    : m_AssetSettings(std::move(assetSettings)),
      m_AssetDeliveryService(std::move(deliveryService)) {
  // A pack that is here already gives a completed request, so IsReady holds without a download.
  if (m_AssetDeliveryService && m_AssetSettings.IsValid()) {
    m_Request = m_AssetDeliveryService->GetRequest(*m_AssetSettings.GetSettings());
  }
}

engine::Task<bool> AssetDeliveryGameBundleAssetProvider::LoadAssetBundle() {
  if (IsLoading()) co_return false;
  m_Request = Download();
  // Sent before the wait, so listeners can follow the progress.
  DownloadStart.Emit(m_Request);
  while (!m_Request->IsDone()) co_await engine::NextFrame();
  co_return m_Request->IsReady();
}

std::shared_ptr<const IAssetDeliveryRequest> AssetDeliveryGameBundleAssetProvider::Download()
    const {
  if (m_AssetDeliveryService && m_AssetSettings.IsValid()) {
    return m_AssetDeliveryService->DownloadAssetPack(*m_AssetSettings.GetSettings());
  }
  // Callers get a failed request instead of null, so LoadAssetBundle ends with false.
  return std::make_shared<AndroidAssetDeliveryRequest>(AssetPackInfo{
      .status = AssetDeliveryStatus::Failed, .error = AssetDeliveryErrorCode::ApiNotAvailable});
}

}  // namespace velmora
