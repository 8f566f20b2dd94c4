/*
 * Hands downloads to the platform's asset packs and translates its states and errors into the
 * game's own. The request that DownloadAssetPack returns knows only the pack's name and is not
 * tied to the platform. Later states go through InfoOf to onUpdate, and nothing here writes them
 * into the request: the caller has to do that with UpdateRequest, or whoever polls the request
 * sees no change.
 */
#include "services/delivery/PlayAssetDeliveryService.h"

#include "platform/IAssetPacks.h"

namespace velmora {
namespace {

// Fetching and the transfer after it stay two states, Retrieving and Loading; neither counts as
// done. The switch has no default, so compilers that check for it can warn when a new platform
// status has no case.
AssetDeliveryStatus StatusOf(AssetPackStatus status) {
  switch (status) {
    case AssetPackStatus::Unknown:
      return AssetDeliveryStatus::Unknown;
    case AssetPackStatus::Pending:
      return AssetDeliveryStatus::Pending;
    case AssetPackStatus::Downloading:
      return AssetDeliveryStatus::Retrieving;
    case AssetPackStatus::Transferring:
      return AssetDeliveryStatus::Loading;
    case AssetPackStatus::Completed:
      return AssetDeliveryStatus::Completed;
    case AssetPackStatus::Failed:
      return AssetDeliveryStatus::Failed;
    case AssetPackStatus::Canceled:
      return AssetDeliveryStatus::Canceled;
    case AssetPackStatus::WaitingForWifi:
      return AssetDeliveryStatus::WaitingForWifi;
    case AssetPackStatus::NotInstalled:
      return AssetDeliveryStatus::None;
  }
  // Reached only by a value outside the list. Failed ends the request, while a status that
  // IsDone() doesn't know would keep its followers waiting.
  return AssetDeliveryStatus::Failed;
}

AssetDeliveryErrorCode ErrorOf(AssetPackError error) {
  switch (error) {
    case AssetPackError::NoError:
      return AssetDeliveryErrorCode::NoError;
    case AssetPackError::AppUnavailable:
      return AssetDeliveryErrorCode::AppUnavailable;
    case AssetPackError::PackUnavailable:
      return AssetDeliveryErrorCode::PackUnavailable;
    case AssetPackError::InvalidRequest:
      return AssetDeliveryErrorCode::InvalidRequest;
    case AssetPackError::DownloadNotFound:
      return AssetDeliveryErrorCode::DownloadNotFound;
    case AssetPackError::ApiNotAvailable:
      return AssetDeliveryErrorCode::ApiNotAvailable;
    case AssetPackError::NetworkError:
      return AssetDeliveryErrorCode::NetworkError;
    case AssetPackError::AccessDenied:
      return AssetDeliveryErrorCode::AccessDenied;
    case AssetPackError::InsufficientStorage:
      return AssetDeliveryErrorCode::InsufficientStorage;
    case AssetPackError::PlayStoreNotFound:
      return AssetDeliveryErrorCode::PlayStoreNotFound;
    case AssetPackError::NetworkUnrestricted:
      return AssetDeliveryErrorCode::NetworkUnrestricted;
    case AssetPackError::AppNotOwned:
      return AssetDeliveryErrorCode::AppNotOwned;
    case AssetPackError::InternalError:
      // Leaves the switch for the shared return below, so that a value outside the list counts as
      // an internal error as well.
      break;
  }
  return AssetDeliveryErrorCode::InternalError;
}

AssetPackInfo InfoOf(const AssetPackState& state) {
  AssetPackInfo info{.name = state.name,
                     .status = StatusOf(state.status),
                     .error = ErrorOf(state.error),
                     .size = state.size,
                     .bytesDownloaded = state.bytesDownloaded};
  // Unknown is not among the states that IsDone() accepts, so a job waiting for this pack would
  // never go on. It becomes a failure here, and PackUnavailable replaces whatever error the
  // platform gave.
  if (info.status == AssetDeliveryStatus::Unknown) {
    info.status = AssetDeliveryStatus::Failed;
    info.error = AssetDeliveryErrorCode::PackUnavailable;
  }
  return info;
}

}  // namespace

std::shared_ptr<AndroidAssetDeliveryRequest> PlayAssetDeliveryService::DownloadAssetPack(
    const std::string& name, std::function<void(const AssetPackInfo&)> onUpdate) {
  // The callback is moved into the lambda, since reports can still come when this call has long
  // returned.
  AssetPacks()->Download(name, [onUpdate = std::move(onUpdate)](const AssetPackState& state) {
    onUpdate(InfoOf(state));
  });
  // Starts with the status None, no error and a size of 0, so Progress() gives 0 until a report is
  // written into it.
  return std::make_shared<AndroidAssetDeliveryRequest>(AssetPackInfo{.name = name});
}

void PlayAssetDeliveryService::RequestToUseMobileData(std::function<void(bool)> onAnswer) {
  AssetPacks()->AskForMobileData(std::move(onAnswer));
}

std::string PlayAssetDeliveryService::GetAssetPackPath(const std::string& name) const {
  return AssetPacks()->GetPath(name);
}

}  // namespace velmora
