#include "slots/cascade/ZorvathFeatureGameModule.h"

#include "slots/cascade/ZorvathFeatureGameStates.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

void ZorvathFeatureGameModule::RegisterDependencies(IDependencyManager& manager) {
  FreeSpinsSlotModule::RegisterDependencies(manager);
  manager.Register(m_RideGenerator);
}

engine::Task<> ZorvathFeatureGameModule::InitializeScreenComponents(
    engine::Ref<ISlotView> slotView) {
  co_await FreeSpinsSlotModule::InitializeScreenComponents(slotView);
  co_await AddScreenComponents(slotView, m_Ride->Settings.ScreenComponents, engine::Ref(*m_Ride));
}

void ZorvathFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  FreeSpinsSlotModule::Setup(slot, machine);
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

  ways.AddBeginning(slotWin, start);
  ways.AddNext(start, idle);
  ways.Add(prepareSpin, spin, [=] { return ways.IsOn(); });
  ways.AddNext(spin, spinFinished);
  ways.AddFromResultOn(spinFinished, win, extension, finish, claim, idle);

  GoOnFromIdle(ways, start, extension, finish);
}

}  // namespace velmora
