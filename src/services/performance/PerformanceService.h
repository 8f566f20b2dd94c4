#pragma once

#include "engine/scene/Node.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "services/performance/DebugSettings.h"
#include "services/performance/PerformanceOverlay.h"

namespace velmora {

// Keeps the performance overlay and gives testers the buttons for it and for the frame rate.
class PerformanceService final : public engine::Object,
                                 public IInitializeWithContextAsync<IContext>,
                                 public IDebugCommandsProvider {
 public:
  // The overlay is put below the parent, which outlives the scenes.
  explicit PerformanceService(engine::Node& parent) : m_Parent(parent) {}

  // Without an overlay the game goes on.
  engine::Task<> InitializeAsync(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void SetPerformanceOverlayActive(bool active);
  // -1 is the screen's own rate.
  void SetFPS(int fps);

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::Task<> InstantiatePerformanceOverlay();

  engine::Ref<engine::Node> m_Parent;
  engine::Ref<DebugSettings> m_DebugSettings;
  engine::Ref<PerformanceOverlay> m_PerformanceOverlay;
};

}  // namespace velmora
