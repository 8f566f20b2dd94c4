#include "slots/cascade/ZorvathFeatureGameModule.h"

#include "slots/cascade/ZorvathFeatureGameStates.h"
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

  // The game is on; its last spin has brought it, or more of it; none is left.
  const auto isOn = [&ride] { return ride.GameActive(); };
  const auto isBrought = [&ride] { return ride.ShouldTrigger(); };
  const auto isOver = [&ride] {
    return ride.GameActive() && !ride.HasSpins() && !ride.ShouldTrigger();
  };
  // Before all ways that the state has already.
  const auto add = [&machine](const auto& from, const auto& to, auto condition) {
    machine.AddTransition(from, to, std::move(condition), SlotStateMachine::Place::First);
  };
  const auto addNext = [&add](const auto& from, const auto& to) {
    add(from, to, [&from = *from] { return from.Finished(); });
  };

  // A tap on the way out skips the win of the spin that brings the ride, and no more.
  add(slotWin, start, [=, &win = *slotWin] {
    return isBrought() && !isOn() && (win.Finished() || win.BackActionRequested());
  });
  addNext(start, idle);
  add(prepareSpin, spin, isOn);
  addNext(spin, spinFinished);
  add(spinFinished, win,
      [=, &spin = *spinFinished] { return isOn() && (spin.Win() || spin.Lose()); });
  addNext(win, idle);
  add(win, extension, [=, &win = *win] { return isBrought() && win.Finished(); });
  add(win, finish, [=, &win = *win] { return isOver() && win.Finished(); });
  addNext(extension, idle);
  addNext(finish, claim);
  addNext(claim, idle);

  // Whatever a spin has won or failed in.
  GoOnFromIdle(machine, start, [=] { return isBrought() && !isOn(); });
  GoOnFromIdle(machine, extension, [=] { return isBrought() && isOn(); });
  GoOnFromIdle(machine, finish, isOver);
}

}  // namespace velmora
