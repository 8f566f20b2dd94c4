/*
 * Downloads the launch packs while a second task watches the connection. All requests start
 * together, but they are awaited in the order of the list, and a pack that did not arrive is asked
 * for again before the next one is looked at. m_Requests is shared between the fetching and the
 * progress display, so a replaced request shows up there at once. Each failed try and the final
 * success send a report, and each report covers only what happened since the one before.
 */
#include "services/delivery/LaunchAssetDeliveryPacksJob.h"

#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/text/Guid.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"
#include "services/delivery/AssetDeliveryLaunchPacksProgress.h"
#include "services/delivery/InitialDownloadingFailedScreen.h"
#include "services/SlotsNoInternetScreen.h"

namespace velmora {
namespace {

using engine::Task;

constexpr int kAutomaticRetries = 3;
constexpr double kSecondsBeforeRetry = 2;
constexpr double kSecondsBetweenChecks = 3;
constexpr float kMegabyte = 1024 * 1024;

// The others are something that the player can help with.
bool IsAutoRetryError(AssetDeliveryErrorCode error) {
  // A cancelled download can carry NoError. It then goes to the screen at once instead of being
  // retried by itself.
  return error != AssetDeliveryErrorCode::NoError &&
         error != AssetDeliveryErrorCode::NetworkError &&
         error != AssetDeliveryErrorCode::InsufficientStorage;
}

}  // namespace

Task<> LaunchAssetDeliveryPacksJob::OnExecute() {
  m_Report.Uid = engine::Guid::Random().ToText();
  m_StartTime = engine::GameClock().RealNow();
  Messages().Publish(AnalyticsChannels::ON_INITIAL_DOWNLOADING_START, m_Report);
  std::vector<SlotAssetPackSettingsId> packs =
      m_Context->Settings().Get<SlotAssetDeliverySettingsCollection>()->LaunchPacks;
  // Invalid entries have to go here, because FetchAll dereferences the settings of every pack it
  // gets.
  std::erase_if(packs, [](const SlotAssetPackSettingsId& pack) { return !pack.IsValid(); });
  if (packs.empty()) co_return;
  if (!m_Context->Services().Has<IAssetDeliveryService>()) {
    // Trying again can't help here: the player shall at least have the rest of the game.
    engine::LogError("The launch packs are missing: there is no asset delivery service");
    co_await OnInitialDownloadingFailed(AssetDeliveryErrorCode::ApiNotAvailable);
    co_return;
  }
  const engine::CancellationSource check;
  // The connection check loops without end, so FetchAll is the one that finishes; the check is
  // stopped through its token.
  co_await engine::WhenAny(
      {FetchAll(std::move(packs)), CheckConnectionDuringDownloading(check.Token())}, check);
  if (const auto progress = FromChannel<AssetDeliveryLaunchPacksProgress>()) progress->Hide();
  TellEnd(std::nullopt);
}

Task<> LaunchAssetDeliveryPacksJob::FetchAll(std::vector<SlotAssetPackSettingsId> packs) {
  const auto service = m_Context->Services().Get<IAssetDeliveryService>();
  // Every download is asked for before the first wait, so that no pack has to wait for the one
  // before it to arrive.
  for (const SlotAssetPackSettingsId& pack : packs) {
    m_Requests.push_back(service->DownloadAssetPack(*pack.GetSettings()));
  }
  for (size_t i = 0; i < packs.size(); ++i) {
    int retries = 0;
    co_await WaitForEnd(i);
    // WaitForEnd returns for failed and cancelled downloads too, so only IsReady lets the loop
    // end.
    while (!m_Requests[i]->IsReady()) {
      const AssetDeliveryErrorCode error = m_Requests[i]->Error();
      TellEnd(InitialDownloadingEndErrorInfo{packs[i]->PackName, error});
      if (IsAutoRetryError(error) && retries < kAutomaticRetries) {
        ++retries;
        co_await engine::Delay(kSecondsBeforeRetry);
      } else {
        // Uses up the automatic tries for good. With InternalError each time, the first three
        // failures are retried after 2 seconds, the fourth shows the screen, and so does every
        // later one of this pack.
        retries = kAutomaticRetries;
        co_await OnInitialDownloadingFailed(error);
      }
      m_Requests[i] = service->DownloadAssetPack(*packs[i].GetSettings());
      co_await WaitForEnd(i);
    }
    // In megabytes: 5242880 bytes add 5. TellEnd sets the sum back to 0, so a report counts only
    // packs that arrived since the last one.
    m_Report.BytesDownloaded += static_cast<float>(m_Requests[i]->BytesDownloaded()) / kMegabyte;
  }
}

void LaunchAssetDeliveryPacksJob::TellEnd(std::optional<InitialDownloadingEndErrorInfo> error) {
  const double now = engine::GameClock().RealNow();
  // The exchange starts the next period: with a failure after 12 seconds and success after 20, the
  // reports say 12 and 8. Parts of a second are cut off.
  m_Report.DownloadTime = static_cast<std::int64_t>(now - std::exchange(m_StartTime, now));
  m_Report.ErrorInfo = std::move(error);
  Messages().Publish(AnalyticsChannels::ON_INITIAL_DOWNLOADING_END, m_Report);
  m_Report.BytesDownloaded = 0;
  ++m_Report.Iteration;
}

Task<> LaunchAssetDeliveryPacksJob::WaitForEnd(size_t index) {
  const auto progress = FromChannel<AssetDeliveryLaunchPacksProgress>();
  while (!m_Requests[index]->IsDone()) {
    if (progress) progress->SetProgress(m_Requests);
    co_await engine::NextFrame();
  }
  // The loop leaves without showing the final state, and a request that was done from the start
  // never enters it.
  if (progress) progress->SetProgress(m_Requests);
}

Task<> LaunchAssetDeliveryPacksJob::CheckConnectionDuringDownloading(
    engine::CancellationToken token) {
  const auto holder = FromChannel<IScreenHolder>();
  co_await engine::NextFrame(token);  // nobody has to ask when all packs are there
  while (true) {
    if (holder) co_await WaitForInternet(holder, token);
    co_await engine::Delay(kSecondsBetweenChecks, token);
  }
}

Task<> LaunchAssetDeliveryPacksJob::OnInitialDownloadingFailed(AssetDeliveryErrorCode errorCode) {
  if (const auto holder = FromChannel<IScreenHolder>()) {
    co_await holder->Show(InitialDownloadingFailedScreen::ID, errorCode).WaitForHide();
  } else {
    // With no screen to wait for, this pause keeps FetchAll from asking again at once, over and
    // over.
    co_await engine::Delay(kSecondsBeforeRetry);
  }
}

}  // namespace velmora
