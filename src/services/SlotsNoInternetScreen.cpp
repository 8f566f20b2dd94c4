#include "services/SlotsNoInternetScreen.h"

#include "engine/task/Waits.h"
#include "framework/core/StartupConfiguration.h"
#include "framework/core/WebHelper.h"

namespace velmora {
namespace {

using engine::CancellationToken;
using engine::Task;

constexpr int kFirstPingSeconds = 2;
constexpr int kPingSeconds = 4;
constexpr double kSecondsBetweenPings = 3;

Task<bool> IsOnline(int timeoutSeconds, CancellationToken token) {
  const PingResult result =
      co_await PingWebsite(Startup().connectivityAddress, timeoutSeconds, std::move(token));
  co_return result.isReachable;
}

}  // namespace

ENGINE_DESCRIBE(SlotsNoInternetScreen) { ScreenView::DescribeTo(fields); }

Task<> WaitForInternet(engine::Ref<IScreenHolder> holder, CancellationToken token) {
  if (co_await IsOnline(kFirstPingSeconds, token)) co_return;
  try {
    co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
    bool isOnline = co_await IsOnline(kPingSeconds, token);
    while (!isOnline) {
      const Task<> pause = engine::Delay(kSecondsBetweenPings, token);
      isOnline = co_await IsOnline(kPingSeconds, token);
      co_await pause;
      // Something may have closed or covered it.
      if (!isOnline) co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
    }
  } catch (const engine::Cancelled&) {
    if (holder) holder->Close(SlotsNoInternetScreen::ID);
    throw;
  }
  holder->Close(SlotsNoInternetScreen::ID);
}

}  // namespace velmora
