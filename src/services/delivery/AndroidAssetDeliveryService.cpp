/*
 * Tracks one request per asset pack and finds the files of packs that are on the device.
 * DownloadAssetPack starts a download through the core service, whose reports come back to
 * OnAssetPackInfoUpdated and update the shared request that callers hold.
 * AddressablesTransformFunc works apart from the requests: it asks the core service for the pack's
 * folder.
 */
#include "services/delivery/AndroidAssetDeliveryService.h"

#include <filesystem>

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "platform/ICrashReporter.h"

namespace velmora {
namespace {

class AssetDeliveryDownloadFailedException final : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

void ReportFailure(const AssetPackInfo& info) {
  const std::string text = fmt::format("Asset delivery - Downloading pack {} failed with error: {}",
                                       info.name, engine::EnumName(info.error));
  engine::LogInfo("{}", text);
  CrashReporter()->Record(AssetDeliveryDownloadFailedException(text));
}

}  // namespace

std::shared_ptr<const IAssetDeliveryRequest> AndroidAssetDeliveryService::GetRequest(
    const SlotAssetPackSettings& pack) const {
  const auto found = m_Requests.find(pack.PackName);
  if (found != m_Requests.end()) return found->second;
  // Install-time packs count as present without asking for a path. The completed request made for
  // a present pack isn't stored, so the next call checks again. Null means neither present nor
  // asked for.
  const bool isHere = pack.PackType == DeliveryType::InstallTime ||
                      !m_CoreService->GetAssetPackPath(pack.PackName).empty();
  if (!isHere) return nullptr;
  return std::make_shared<AndroidAssetDeliveryRequest>(
      AssetPackInfo{.name = pack.PackName, .status = AssetDeliveryStatus::Completed});
}

std::shared_ptr<const IAssetDeliveryRequest> AndroidAssetDeliveryService::DownloadAssetPack(
    const SlotAssetPackSettings& pack) {
  const auto known = GetRequest(pack);
  // Running and finished requests are shared; only a failed or cancelled one is replaced by a new
  // download.
  if (known && !known->Failed() && !known->IsCanceled()) return known;
  return m_Requests[pack.PackName] = m_CoreService->DownloadAssetPack(
             pack.PackName, [self = engine::Ref(*this)](const AssetPackInfo& info) {
               if (self) self->OnAssetPackInfoUpdated(info);
             });
}

void AndroidAssetDeliveryService::OnAssetPackInfoUpdated(const AssetPackInfo& info) {
  const auto found = m_Requests.find(info.name);
  if (found == m_Requests.end()) return;
  AndroidAssetDeliveryRequest& request = *found->second;
  if (info.status == AssetDeliveryStatus::Failed) ReportFailure(info);
  // The first report may be about a moment between two networks.
  const bool waits = info.status == AssetDeliveryStatus::WaitingForWifi;
  // Compares with the status before this report, so UpdateRequest must come after it. The first
  // WaitingForWifi is only stored; a second in a row asks for mobile data.
  if (waits && request.Status() == AssetDeliveryStatus::WaitingForWifi) RequestToUseMobileData();
  request.UpdateRequest(info);
}

void AndroidAssetDeliveryService::RequestToUseMobileData() {
  if (m_UseMobileDataRequested) return;
  m_UseMobileDataRequested = true;
  m_CoreService->RequestToUseMobileData([self = engine::Ref(*this)](bool) {
    // Cleared whatever the answer, so a pack that still waits can ask again, but never while a
    // question is open.
    if (self) self->m_UseMobileDataRequested = false;
  });
}

std::string AndroidAssetDeliveryService::AddressablesTransformFunc(
    const engine::AssetLocation& location) const {
  if (!location.isBundle) return location.id;
  const std::filesystem::path bundle = location.id;
  // Bundles are looked up without folder and extension: "a/b.bundle" is found as "b" and, with its
  // pack in /packs/p, becomes "/packs/p/b.bundle". A pack that has no folder yet leaves the id as
  // it was.
  const auto pack = m_PackOfBundle.find(bundle.stem());
  if (pack == m_PackOfBundle.end()) return location.id;
  const std::filesystem::path folder = m_CoreService->GetAssetPackPath(pack->second);
  return folder.empty() ? location.id : (folder / bundle.filename()).string();
}

}  // namespace velmora
