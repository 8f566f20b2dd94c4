#pragma once

#include <vector>

#include "engine/task/Cancellation.h"
#include "framework/app/Context.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/jobs/RuntimeData.h"
#include "services/analytics/AnalyticsEvents.h"
#include "services/delivery/IAssetDeliveryService.h"

namespace velmora {

// Brings the packs that must be on the device before the lobby opens. One that fails is asked for
// again until it arrives: by itself at first, and then when the player has read what they can do.
// The job finds the loading scene's screen holder and its AssetDeliveryLaunchPacksProgress in the
// channel.
class LaunchAssetDeliveryPacksJob final : public Job {
 public:
  LaunchAssetDeliveryPacksJob(engine::Ref<IContext> context,
                              engine::Ref<RuntimeDataChannel> dataChannel)
      : m_Context(std::move(context)), m_DataChannel(std::move(dataChannel)) {}

 private:
  engine::Task<> OnExecute() override;
  engine::Task<> FetchAll(std::vector<SlotAssetPackSettingsId> packs);
  engine::Task<> WaitForEnd(size_t index);
  engine::Task<> CheckConnectionDuringDownloading(engine::CancellationToken token);
  engine::Task<> OnInitialDownloadingFailed(AssetDeliveryErrorCode errorCode);
  // Tells analytics of the time since the start or the last failure.
  void TellEnd(std::optional<InitialDownloadingEndErrorInfo> error);
  // Null when nothing was written.
  template <typename T>
  engine::Ref<T> FromChannel() const {
    const engine::Ref<T>* found = m_DataChannel->TryRead<engine::Ref<T>>();
    return found ? *found : nullptr;
  }

  engine::Ref<IContext> m_Context;
  engine::Ref<RuntimeDataChannel> m_DataChannel;
  std::vector<std::shared_ptr<const IAssetDeliveryRequest>> m_Requests;
  InitialDownloadingEndAnalyticsContext m_Report;
  double m_StartTime = 0;
};

}  // namespace velmora
