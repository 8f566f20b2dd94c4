/*
 * Wires the flooding ride into the slot: its generator, screen components, states and debug
 * buttons. Each override calls the base module as well, and the state machine then leads from a
 * win to the start lines, the start of the ride and back to idle.
 */
#include "slots/flooding/SymbolFloodingFeatureGameModule.h"

#include "engine/log/LogFailure.h"
#include "framework/settings/SettingsManager.h"
#include "slots/flooding/SymbolFloodingStates.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

void SymbolFloodingFeatureGameModule::RegisterDependencies(IDependencyManager& manager) {
  FreeSpinsSlotModule::RegisterDependencies(manager);
  manager.Register(m_RideGenerator);
}

engine::Task<> SymbolFloodingFeatureGameModule::InitializeScreenComponents(
    engine::Ref<ISlotView> slotView) {
  co_await FreeSpinsSlotModule::InitializeScreenComponents(slotView);
  // The base components come first. The widgets receive the ride's context itself and so hear its
  // signals.
  co_await AddScreenComponents(slotView, m_Ride->Settings.ScreenComponents, engine::Ref(*m_Ride));
}

std::shared_ptr<SpinResult> SymbolFloodingFeatureGameModule::GetSpinResult() {
  GetAnimationProvider().SetResultAnimationType(WinLinesAnimationType::SingleIteration);
  return FreeSpinsSlotModule::GetSpinResult();
}

void SymbolFloodingFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  FreeSpinsSlotModule::Setup(slot, machine);
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto slotWin = machine.TryGetState<ProcessWinSlotState>();
  // All three states are checked before any is linked, so a machine that lacks one gets none of
  // the ride's states, not half of them.
  if (!idle || !spinFinished || !slotWin) return;

  SymbolFloodingFeatureGameContext& ride = *m_Ride;
  const auto startLines = Make<FeatureStartWinlinesSlotState>(slot);
  const auto start = Make<SymbolFloodingGameStartState>(slot, ride);
  const auto extension = Make<SymbolFloodingGameExtendState>(slot, ride);
  const auto win = Make<SymbolFloodingProcessWinState>(slot, ride);
  const auto finish = Make<SymbolFloodingGameFinishState>(slot, ride);
  const auto claim = Make<FeatureGameFinishClaimState>(slot, ride);

  const RideWays ways{machine, ride};

  // A ride begins after the triggering win has been processed: start lines, start, then idle.
  // After a finished spin the result leads on to the flooded win, an extension, or finish and
  // claim.
  ways.AddBeginning(slotWin, startLines);
  ways.AddNext(startLines, start);
  ways.AddNext(start, idle);
  ways.AddFromResultOn(spinFinished, win, extension, finish, claim, idle);

  GoOnFromIdle(ways, start, extension, finish);
}

void SymbolFloodingFeatureGameModule::RegisterDebugCommands(IDebugService& debugService) {
  FreeSpinsSlotModule::RegisterDebugCommands(debugService);
  // What rides win, by way of the clipboard.
  for (const auto& ride : BaseSettingsManager::GetAll<SymbolFloodingFeatureGameSettings>()) {
    // Settings are compared by address, so only this module's own ride gets buttons, even if
    // others have equal values.
    if (ride.Get() != &m_Ride->Settings) continue;
    AddDebugButton(debugService, "UPLOAD", [ride] { ride->UpLoad(); });
    AddDebugButton(debugService, "LOAD", [ride] {
      // Load throws on text it can't read; here that ends in the log and not in the caller.
      engine::LogFailure([&] { ride->Load(); }, "The clipboard holds no wins of rides");
    });
  }
}

}  // namespace velmora
