/*
 * Declares the testers' tool that SimpleSlot owns and registers among its dependencies. It needs
 * Initialize before the first spin, because spins are started through the message broker. A
 * request waits in m_MakeGrid until the slot decides its next spin, which uses it up.
 */
#pragma once

#include <functional>

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/messages/Messages.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/FreeSpinSource.h"

namespace velmora {

class SimpleSlot;

// Lets testers choose what the next spin shows.
class SlotDebugSpins final : public engine::Object,
                             public IInitializeWithContext<IContext>,
                             public ISlotSpinPostProcessor,
                             public IDebugCommandsProvider {
 public:
  SlotDebugSpins(SimpleSlot& slot, const SlotSettings& settings);

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // These start a spin at once.
  void SpinWin(WinMultiplier win);
  // Fills the first columns, as many as count says, with the symbol.
  void SpinExactSymbol(const SlotSymbolSettings& symbol, int count);
  void SpinGrid(const SymbolGrid& grid);
  // More only when these are used up.
  void AddFreeSpins(int count);

  int SpinPostprocessPriority() const override { return 10; }
  std::shared_ptr<SpinResult> PostProcessSpinResult(std::shared_ptr<SpinResult> result) override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  // The function runs only when the spin is decided, so it must own or outlive whatever it uses.
  void Spin(std::function<std::shared_ptr<SymbolGrid>()> makeGrid);
  engine::Task<> SpinAllSymbols();

  engine::Ref<SimpleSlot> m_Slot;
  const SlotSettings& m_SlotSettings;
  engine::Ref<MessageBroker> m_Messages;
  std::function<std::shared_ptr<SymbolGrid>()> m_MakeGrid;  // of the next spin
  // Kept after its last spin, so that AddFreeSpins can ask whether it is still active.
  std::shared_ptr<FreeSpinSource> m_FreeSpins;
};

}  // namespace velmora
