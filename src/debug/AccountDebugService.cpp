#include "debug/AccountDebugService.h"

#include "framework/services/Locator.h"
#include "platform/IDevice.h"
#include "platform/INotificationCenter.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Account";

}  // namespace

void AccountDebugService::Initialize(engine::Ref<IContext> context) {
  m_User = context->Services().Get<User>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
}

void AccountDebugService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kDebugGroup, "CLEAR ME",
                                  [this] { engine::Forget(ClearAndQuit()); });
  debugService.RegisterGenericKey(kDebugGroup, "Set payer YES",
                                  [this] { m_ShopUserData->SetPayingUser(); });
  debugService.RegisterGenericKey(kDebugGroup, "Set payer NO", [this] {
    m_ShopUserData->IsPayer = false;
    m_ShopUserData->MarkAsDirty();
  });
}

void AccountDebugService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

engine::Task<> AccountDebugService::ClearAndQuit() {
  NotificationCenter()->CancelAllDisplayed();
  NotificationCenter()->CancelAllScheduled();
  co_await m_User->ClearAllData();
  Device()->Quit();
}

}  // namespace velmora
