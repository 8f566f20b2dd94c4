/*
 * Offers download simulation as debug commands; Initialize must run before RegisterDebugCommands,
 * which finds the services through the stored context.
 */
#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/services/Lifecycle.h"
#include "services/delivery/DebugAssetDeliveryCoreService.h"

namespace velmora {

// Buttons for testers: what the game does when downloads fail or last.
class AssetDeliveryDebugService final : public engine::Object,
                                        public IInitializeWithContext<IContext>,
                                        public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override {}

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  // Kept whole, as services and the screen holder are looked up later, the holder at each press.
  engine::Ref<IContext> m_Context;
};

}  // namespace velmora
