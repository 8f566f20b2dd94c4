#pragma once

#include <cstdint>
#include <string>

namespace velmora {

enum class AssetDeliveryStatus {
  Pending = 0,
  Retrieving = 1,
  Available = 2,
  Loading = 3,
  Completed = 4,
  Failed = 5,
  WaitingForWifi = 6,
  None = 7,  // not on the device, and nothing heard of it yet
  Canceled = 8,
  Unknown = 9,
};

enum class AssetDeliveryErrorCode {
  NoError = 0,
  AppUnavailable = 1,
  BundleUnavailable = 2,
  NetworkError = 3,
  AccessDenied = 4,
  InsufficientStorage = 7,
  AssetBundleLoadingError = 8,
  InternalError = 10,
  PlayStoreNotFound = 11,
  NetworkUnrestricted = 12,
  AppNotOwned = 13,
  InvalidRequest = 14,
  PackUnavailable = 15,
  ApiNotAvailable = 16,
  DownloadNotFound = 17,
};

// One report about one asset pack.
struct AssetPackInfo {
  std::string name;
  AssetDeliveryStatus status = AssetDeliveryStatus::None;
  AssetDeliveryErrorCode error = AssetDeliveryErrorCode::NoError;
  uint64_t size = 0;  // bytes
  uint64_t bytesDownloaded = 0;
};

}  // namespace velmora
