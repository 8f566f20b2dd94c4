/*
 * Adds debug buttons that make downloads fail or last, and one that shows the no-internet screen
 * for a while. The simulation buttons act on the registered DebugAssetDeliveryCoreService, the
 * rest needs only the context. All share one group, so a single call removes them.
 */
#include "services/delivery/AssetDeliveryDebugService.h"

#include "engine/data/EnumNames.h"
#include "engine/task/Waits.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "services/SlotsNoInternetScreen.h"

namespace velmora {
namespace {

constexpr const char* kGroup = "AssetDelivery";

// Nothing else would close it.
engine::Task<> ShowRetry(engine::Ref<IScreenHolder> holder) {
  co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
  co_await engine::Delay(3);
  // The holder may have gone during the wait.
  if (holder) holder->Close(SlotsNoInternetScreen::ID);
}

}  // namespace

void AssetDeliveryDebugService::RegisterDebugCommands(IDebugService& debugService) {
  const auto core = m_Context->Services().Get<DebugAssetDeliveryCoreService>();
  // Without the debug core there is nothing to simulate on, and only ShowRetry is offered.
  if (core) {
    for (const auto& entry : engine::NamesOf<AssetDeliveryErrorCode>().Entries()) {
      const auto error = static_cast<AssetDeliveryErrorCode>(entry.value);
      // One button per error code; NoError would be no failure.
      if (error == AssetDeliveryErrorCode::NoError) continue;
      debugService.RegisterGenericKey(kGroup, "Error: " + entry.name,
                                      [core, error] { core->SimulateFail(error); });
    }
    debugService.RegisterGenericKey(kGroup, "Enable LongDownload",
                                    [core] { core->SimulateLongDownloads(); });
    debugService.RegisterGenericKey(kGroup, "Disable Debug", [core] { core->StopSimulation(); });
  }
  // The holder is looked up at the press, not now.
  debugService.RegisterGenericKey(kGroup, "ShowRetry", [context = m_Context] {
    Forget(ShowRetry(context->Services().Get<IScreenHolderLocator>()->GetScreenHolder()));
  });
}

void AssetDeliveryDebugService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kGroup);
}

}  // namespace velmora
