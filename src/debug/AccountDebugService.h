#pragma once

#include "economy/ShopUserData.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "services/player/User.h"

namespace velmora {

// Lets testers begin anew, or pay without paying.
class AccountDebugService final : public engine::Object,
                                  public IInitializeWithContext<IContext>,
                                  public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::Task<> ClearAndQuit();

  engine::Ref<User> m_User;
  engine::Ref<ShopUserData> m_ShopUserData;
};

}  // namespace velmora
