#include "slots/cascade/ZorvathFeatureGameModule.h"

#include "slots/cascade/ZorvathFeatureGameStates.h"
#include "slots/features/RideWays.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

void ZorvathFeatureGameModule::RegisterDependencies(IDependencyManager& manager) {
  FeatureSlotModule::RegisterDependencies(manager);
  manager.Register(m_RideGenerator);
}

engine::Task<> ZorvathFeatureGameModule::InitializeScreenComponents(
    engine::Ref<ISlotView> slotView) {
  co_await FeatureSlotModule::InitializeScreenComponents(slotView);
  co_await AddScreenComponents(slotView, m_Ride->Settings.ScreenComponents, engine::Ref(*m_Ride));
}

std::shared_ptr<SpinResult> ZorvathFeatureGameModule::GetSpinResult() {
  if (!m_Ride->GameActive()) {
    return m_RideGenerator->GenerateFeatureRide(*GetFeatureStartSpinResult());
  }
  const std::shared_ptr<SpinResult> prepared = m_Ride->GetCurrentFeaturePrototype();
  return prepared ? prepared : GetSlot().GetSpinResult();
}

void ZorvathFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  FeatureSlotModule::Setup(slot, machine);
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto prepareSpin = machine.TryGetState<PrepareSpinSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto slotWin = machine.TryGetState<ProcessWinSlotState>();
  if (!idle || !prepareSpin || !spinFinished || !slotWin) return;

  ZorvathFeatureGameContext& ride = *m_Ride;
  const auto start = Make<ZorvathFeatureGameStartState>(slot, ride);
  const auto extension = Make<ZorvathFeatureGameExtensionState>(slot, ride);
  const auto spin = Make<ZorvathFeatureGameSpinState>(slot);
  const auto win = Make<ZorvathFeatureWinState>(slot);
  const auto finish = Make<ZorvathFeatureGameFinishState>(slot, ride);
  const auto claim = Make<FeatureGameFinishClaimState>(slot, ride);

  const RideWays ways{machine, ride};

  // A tap on the way out skips the win of the spin that brings the ride, and no more.
  ways.Add(slotWin, start, [=, &win = *slotWin] {
    return ways.IsBrought() && !ways.IsOn() && (win.Finished() || win.BackActionRequested());
  });
  ways.AddNext(start, idle);
  ways.Add(prepareSpin, spin, [=] { return ways.IsOn(); });
  ways.AddNext(spin, spinFinished);
  ways.AddFromResultOn(spinFinished, win, extension, finish, claim, idle);

  // Whatever a spin has won or failed in.
  GoOnFromIdle(machine, start, [=] { return ways.IsBrought() && !ways.IsOn(); });
  GoOnFromIdle(machine, extension, [=] { return ways.IsBrought() && ways.IsOn(); });
  GoOnFromIdle(machine, finish, [=] { return ways.IsOver(); });
}

}  // namespace velmora
