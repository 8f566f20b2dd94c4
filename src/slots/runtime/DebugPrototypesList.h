#pragma once

#include "engine/scene/Component.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "slots/runtime/SimpleSlot.h"

namespace velmora {

// Grids of a slot's scene that testers can put on its reels.
class DebugPrototypesList final : public engine::Component,
                                  public IInitializeWithContext<IContext>,
                                  public IDebugCommandsProvider {
  ENGINE_TYPE(DebugPrototypesList)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  // Rows of symbol names, the highest row first: "Wild Wild Bell Cherry Lemon".
  using Grid = std::vector<std::string>;
  SymbolGrid MakeGrid(const Grid& rows) const;

  std::vector<Grid> m_DebugPrototypes;
  engine::Ref<SimpleSlot> m_SimpleSlot;
};

}  // namespace velmora
