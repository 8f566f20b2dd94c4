/*
 * Passes pack downloads on to the wrapped service, or plays them out itself while a simulation is
 * chosen. A simulated download never reaches the wrapped service: its states are written straight
 * into the returned request. A simulated failure ends the simulation after one download, while
 * long downloads stay on until another mode is chosen.
 */
#include "services/delivery/DebugAssetDeliveryCoreService.h"

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

engine::Task<> ForceLongDownload(std::shared_ptr<AndroidAssetDeliveryRequest> request) {
  constexpr double kSeconds = 7.5;
  AssetPackInfo info = request->LatestInfo();
  info.status = AssetDeliveryStatus::Retrieving;
  info.size = 10 * 1024 * 1024;
  const double start = engine::GameClock().Now();
  for (double passed = 0; passed < kSeconds; passed = engine::GameClock().Now() - start) {
    // Follows the clock, not the frames: after 3 of the 7.5 seconds it is 0.4 of 10485760, so
    // 4194304 bytes.
    info.bytesDownloaded = static_cast<uint64_t>(passed / kSeconds * double(info.size));
    request->UpdateRequest(info);
    co_await engine::NextFrame();
  }
  // The byte count stays at the last frame's value, but Progress() gives 1 for a completed request
  // whatever the bytes say.
  info.status = AssetDeliveryStatus::Completed;
  request->UpdateRequest(info);
}

}  // namespace

void DebugAssetDeliveryCoreService::SimulateFail(AssetDeliveryErrorCode error) {
  m_DebugFeature = AssetDeliveryDebugFeature::Fail;
  m_ErrorCode = error;
}

void DebugAssetDeliveryCoreService::SimulateLongDownloads() {
  m_DebugFeature = AssetDeliveryDebugFeature::LongDownload;
}

std::shared_ptr<AndroidAssetDeliveryRequest> DebugAssetDeliveryCoreService::DownloadAssetPack(
    const std::string& name, std::function<void(const AssetPackInfo&)> onUpdate) {
  if (m_DebugFeature == AssetDeliveryDebugFeature::Standard) {
    return m_Real->DownloadAssetPack(name, std::move(onUpdate));
  }
  const auto request = std::make_shared<AndroidAssetDeliveryRequest>(AssetPackInfo{.name = name});
  if (m_DebugFeature == AssetDeliveryDebugFeature::LongDownload) {
    engine::Forget(ForceLongDownload(request));
  } else {
    request->UpdateRequest(
        {.name = name, .status = AssetDeliveryStatus::Failed, .error = m_ErrorCode});
    StopSimulation();
  }
  return request;
}

}  // namespace velmora
