#pragma once

#include <utility>

#include "services/delivery/AssetPackInfo.h"

namespace velmora {

// The download of one asset pack. Whoever follows it asks once a frame.
class IAssetDeliveryRequest {
 public:
  virtual ~IAssetDeliveryRequest() = default;
  virtual const AssetPackInfo& LatestInfo() const = 0;

  // 0 to 1; 0 as long as nobody knows the size.
  float Progress() const {
    if (IsReady()) return 1;
    return Size() > 0 ? static_cast<float>(double(BytesDownloaded()) / double(Size())) : 0;
  }
  AssetDeliveryStatus Status() const { return LatestInfo().status; }
  AssetDeliveryErrorCode Error() const { return LatestInfo().error; }
  uint64_t BytesDownloaded() const { return LatestInfo().bytesDownloaded; }
  uint64_t Size() const { return LatestInfo().size; }

  // Ready, failed or cancelled.
  bool IsDone() const { return IsReady() || Failed() || IsCanceled(); }
  bool IsReady() const { return Status() == AssetDeliveryStatus::Completed; }
  bool Failed() const { return Status() == AssetDeliveryStatus::Failed; }
  bool IsCanceled() const { return Status() == AssetDeliveryStatus::Canceled; }
};

class AndroidAssetDeliveryRequest final : public IAssetDeliveryRequest {
 public:
  explicit AndroidAssetDeliveryRequest(AssetPackInfo info) : m_AssetPackInfo(std::move(info)) {}
  void UpdateRequest(AssetPackInfo info) { m_AssetPackInfo = std::move(info); }
  const AssetPackInfo& LatestInfo() const override { return m_AssetPackInfo; }

 private:
  AssetPackInfo m_AssetPackInfo;
};

}  // namespace velmora
