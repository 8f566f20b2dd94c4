#include "slots/features/freespins/RideSlotModule.h"

#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

std::shared_ptr<SpinResult> RideSlotModule::GetSpinResult() {
  if (!m_Ride->GameActive()) return GenerateFeatureRide(*GetFeatureStartSpinResult());
  GetAnimationProvider().SetResultAnimationType(m_Ride->IsLastPrototype()
                                                    ? WinLinesAnimationType::SingleIteration
                                                    : WinLinesAnimationType::InfiniteLooping);
  const std::shared_ptr<SpinResult> prepared = m_Ride->GetCurrentFeaturePrototype();
  return prepared ? prepared : GetSlot().GetSpinResult();
}

engine::Task<> RideSlotModule::InitializeScreenComponents(engine::Ref<ISlotView> slotView) {
  co_await FeatureSlotModule::InitializeScreenComponents(slotView);
  co_await AddScreenComponents(slotView, m_Ride->Settings.ScreenComponents, engine::Ref(*m_Ride));
}

void RideSlotModule::AddRide(SlotStateMachine& machine, const OwnStates& own) {
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto slotPrepareSpin = machine.TryGetState<PrepareSpinSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto slotWin = machine.TryGetState<ProcessWinSlotState>();
  if (!idle || !slotPrepareSpin || !spinFinished || !slotWin) return;

  ISlot& slot = GetSlot();
  FreeSpinMultiplierFeatureGameContext& ride = *m_Ride;
  const auto startLines = Make<FeatureStartWinlinesSlotState>(slot);
  const auto start = Make<FreeSpinMultiplierGameStartState>(slot, ride, own.shownMultiplier);
  const auto extension =
      Make<FreeSpinMultiplierGameExtensionState>(slot, ride, own.shownMultiplier);
  const auto spin = Make<FreeSpinMultiplierGameSpinState>(slot);
  const auto win = Make<FreeSpinMultiplierProcessWinState>(slot);
  const auto lines = Make<WinLinesSlotState>(slot);
  const auto finish = Make<FreeSpinMultiplierGameFinishState>(slot, ride);
  const auto claim = Make<FeatureGameFinishClaimState>(slot, ride);

  // The game is on; its last spin has brought more of it; none is left.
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

  // The spin that brings the ride. A tap on the way out skips its win, and no more.
  add(slotWin, startLines, [=, &win = *slotWin] {
    return isBrought() && !isOn() && (win.Finished() || win.BackActionRequested());
  });
  add(startLines, start,
      [=, &lines = *startLines] { return isBrought() && !isOn() && lines.Finished(); });
  if (own.afterStart) {
    addNext(start, own.afterStart);
    addNext(own.afterStart, idle);
  } else {
    addNext(start, idle);
  }

  // Its free spins.
  if (own.prepareSpin) {
    add(idle, own.prepareSpin, [=, &idle = *idle] { return isOn() && idle.Spin(); });
    add(own.prepareSpin, spin, isOn);
  } else {
    add(slotPrepareSpin, spin, isOn);
  }
  addNext(spin, spinFinished);
  add(spinFinished, finish, [=, &spin = *spinFinished] { return isOver() && spin.Lose(); });
  add(spinFinished, win, [=, &spin = *spinFinished] { return isOn() && spin.Win(); });
  // What was skipped, or goes on by itself, doesn't show its lines once more.
  const auto needsNoLines = [&ride, &win = *win] {
    return win.Finished() && (win.ForceCompleted() || ride.Settings.ForceAutoSpin);
  };
  add(win, lines, [=, &win = *win] { return win.Finished(); });
  add(win, idle, needsNoLines);
  add(win, finish, [=] { return isOver() && needsNoLines(); });
  add(win, startLines, [=, &win = *win] { return isBrought() && win.Finished(); });
  add(startLines, extension,
      [=, &lines = *startLines] { return isBrought() && isOn() && lines.Finished(); });
  addNext(extension, idle);
  add(lines, idle, [=, &lines = *lines] { return isOn() && lines.Finished(); });
  add(lines, finish, [=, &lines = *lines] { return isOver() && lines.Finished(); });

  // Its end.
  if (own.afterFinish) {
    addNext(finish, own.afterFinish);
    addNext(own.afterFinish, claim);
  } else {
    addNext(finish, claim);
  }
  addNext(claim, idle);

  // Whatever a spin has won or failed in.
  GoOnFromIdle(machine, start, [=] { return isBrought() && !isOn(); });
  GoOnFromIdle(machine, extension, [=] { return isBrought() && isOn(); });
  GoOnFromIdle(machine, finish, isOver);
}

}  // namespace velmora
