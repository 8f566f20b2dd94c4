#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "platform/PlatformService.h"

namespace velmora {

// The store's own codes. It may send others than these.
enum class AssetPackStatus {
  Unknown = 0,
  Pending = 1,
  Downloading = 2,
  Transferring = 3,  // being unpacked
  Completed = 4,
  Failed = 5,
  Canceled = 6,
  WaitingForWifi = 7,
  NotInstalled = 8,
};
enum class AssetPackError {
  NoError = 0,
  AppUnavailable = -1,
  PackUnavailable = -2,
  InvalidRequest = -3,
  DownloadNotFound = -4,
  ApiNotAvailable = -5,
  NetworkError = -6,
  AccessDenied = -7,
  InsufficientStorage = -10,
  PlayStoreNotFound = -11,
  NetworkUnrestricted = -12,
  AppNotOwned = -13,
  InternalError = -100,
};

struct AssetPackState {
  std::string name;
  AssetPackStatus status = AssetPackStatus::Unknown;
  AssetPackError error = AssetPackError::NoError;
  uint64_t size = 0;  // bytes
  uint64_t bytesDownloaded = 0;
};

// Parts of the game's content that the store brings when they are needed.
class IAssetPacks {
 public:
  virtual ~IAssetPacks() = default;
  // The folder of a pack that is on the device, else empty.
  virtual std::string GetPath(const std::string& name) const = 0;
  // Returns at once; `onState` hears how it goes from the next frame on.
  virtual void Download(const std::string& name,
                        std::function<void(const AssetPackState&)> onState) = 0;
  // Asks the player whether downloads that wait for Wi-Fi may use mobile data.
  virtual void AskForMobileData(std::function<void(bool isAllowed)> onAnswer) = 0;
};

// The stand-in brings the packs that lie in the game's folder "delivered", one folder each.
// Platform/AssetPacks.json in the player's data folder can spoil downloads: each takes the first
// entry of its pack off that file, and goes well when there is none.
//
//   {"CrownJewels": [{"Status": "Failed", "Error": -6}, {"Status": "WaitingForWifi"}]}
PlatformService<IAssetPacks>& AssetPacks();

}  // namespace velmora
