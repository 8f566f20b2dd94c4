/*
 * Sums up several pack requests in one bar and one line of text, and swaps places with the usual
 * loading text until Hide.
 */
#include "services/delivery/AssetDeliveryLaunchPacksProgress.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr double kMegabyte = 1024 * 1024;

}  // namespace

ENGINE_DESCRIBE(AssetDeliveryLaunchPacksProgress) {
  fields.Add("DownloadProgress", DownloadProgress);
  fields.Add("DownloadProgressBarWidget", DownloadProgressBarWidget);
  fields.Add("LoadingText", LoadingText);
  fields.Add("m_DownloadingTermId", m_DownloadingTermId);
}

void AssetDeliveryLaunchPacksProgress::SetProgress(
    const std::vector<std::shared_ptr<const IAssetDeliveryRequest>>& requests) {
  GetNode().SetActive(true);
  LoadingText->SetActive(false);

  const auto isAny = [&](AssetDeliveryStatus status) {
    return std::any_of(requests.begin(), requests.end(),
                       [status](const auto& request) { return request->Status() == status; });
  };
  // One failed or cancelled pack decides the text for all, even if others go on. The bar stays as
  // it was.
  if (isAny(AssetDeliveryStatus::Failed) || isAny(AssetDeliveryStatus::Canceled)) {
    DownloadProgress->SetText("Downloading failed. Trying to restart...");
    return;
  }
  // None is checked next: while a pack has that status, no sizes are shown.
  if (isAny(AssetDeliveryStatus::None)) {
    DownloadProgress->SetText(m_DownloadingTermId.GetTranslation() + "...");
    return;
  }
  float progress = 0;
  double downloaded = 0;
  double total = 0;
  for (const auto& request : requests) {
    progress += request->Progress();
    downloaded += double(request->BytesDownloaded());
    total += double(request->Size());
  }
  // The bar gives each pack the same weight, the text adds up bytes. With 5 of 10 MB and 90 of 90
  // MB, the bar stands at 0.75 and the text says 95.00MB / 100.00MB.
  DownloadProgressBarWidget->SetFillAmount(progress / float(requests.size()));
  DownloadProgress->SetText(fmt::format("{} [{:.2f}MB / {:.2f}MB]",
                                        m_DownloadingTermId.GetTranslation(),
                                        downloaded / kMegabyte, total / kMegabyte));
}

void AssetDeliveryLaunchPacksProgress::Hide() {
  GetNode().SetActive(false);
  LoadingText->SetActive(true);
}

}  // namespace velmora
