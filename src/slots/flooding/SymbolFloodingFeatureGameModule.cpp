#include "slots/flooding/SymbolFloodingFeatureGameModule.h"

#include "slots/features/RideWays.h"
#include "slots/flooding/SymbolFloodingStates.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

void SymbolFloodingFeatureGameModule::RegisterDependencies(IDependencyManager& manager) {
  FeatureSlotModule::RegisterDependencies(manager);
  manager.Register(m_RideGenerator);
}

engine::Task<> SymbolFloodingFeatureGameModule::InitializeScreenComponents(
    engine::Ref<ISlotView> slotView) {
  co_await FeatureSlotModule::InitializeScreenComponents(slotView);
  co_await AddScreenComponents(slotView, m_Ride->Settings.ScreenComponents, engine::Ref(*m_Ride));
}

std::shared_ptr<SpinResult> SymbolFloodingFeatureGameModule::GetSpinResult() {
  GetAnimationProvider().SetResultAnimationType(WinLinesAnimationType::SingleIteration);
  if (!m_Ride->GameActive()) {
    return m_RideGenerator->GenerateFeatureRide(GetFeatureStartSpinResult());
  }
  const std::shared_ptr<SpinResult> prepared = m_Ride->GetCurrentFeaturePrototype();
  return prepared ? prepared : GetSlot().GetSpinResult();
}

void SymbolFloodingFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  FeatureSlotModule::Setup(slot, machine);
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto slotWin = machine.TryGetState<ProcessWinSlotState>();
  if (!idle || !spinFinished || !slotWin) return;

  SymbolFloodingFeatureGameContext& ride = *m_Ride;
  const auto startLines = Make<FeatureStartWinlinesSlotState>(slot);
  const auto start = Make<SymbolFloodingGameStartState>(slot, ride);
  const auto extension = Make<SymbolFloodingGameExtendState>(slot, ride);
  const auto win = Make<SymbolFloodingProcessWinState>(slot, ride);
  const auto finish = Make<SymbolFloodingGameFinishState>(slot, ride);
  const auto claim = Make<FeatureGameFinishClaimState>(slot, ride);

  const RideWays ways{machine, ride};

  // A tap on the way out skips the win of the spin that brings the ride, and no more.
  ways.Add(slotWin, startLines, [=, &win = *slotWin] {
    return ways.IsBrought() && !ways.IsOn() && (win.Finished() || win.BackActionRequested());
  });
  ways.AddNext(startLines, start);
  ways.AddNext(start, idle);
  ways.AddFromResultOn(spinFinished, win, extension, finish, claim, idle);

  // Whatever a spin has won or failed in.
  GoOnFromIdle(machine, start, [=] { return ways.IsBrought() && !ways.IsOn(); });
  GoOnFromIdle(machine, extension, [=] { return ways.IsBrought() && ways.IsOn(); });
  GoOnFromIdle(machine, finish, [=] { return ways.IsOver(); });
}

}  // namespace velmora
