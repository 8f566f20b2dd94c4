#pragma once

#include "economy/CurrencyInventoryService.h"
#include "framework/core/IDebugService.h"

namespace velmora {

// Lets testers have as much of each currency as they like.
class CurrencyDebugService final : public engine::Object,
                                   public IInitializeWithContext<IContext>,
                                   public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::Ref<CurrencyInventoryService> m_Balances;
  engine::Ref<CurrencySettingsCollection> m_Currencies;
};

}  // namespace velmora
