#include "slots/features/freespins/RideSlotModule.h"

#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

std::shared_ptr<SpinResult> RideSlotModule::GetSpinResult() {
  if (m_Ride->GameActive()) {
    GetAnimationProvider().SetResultAnimationType(m_Ride->IsLastPrototype()
                                                      ? WinLinesAnimationType::SingleIteration
                                                      : WinLinesAnimationType::InfiniteLooping);
  }
  return FreeSpinsSlotModule::GetSpinResult();
}

engine::Task<> RideSlotModule::InitializeScreenComponents(engine::Ref<ISlotView> slotView) {
  co_await FreeSpinsSlotModule::InitializeScreenComponents(slotView);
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

  const RideWays ways{machine, ride};

  ways.AddBeginning(slotWin, startLines);
  ways.Add(startLines, start, [=, &lines = *startLines] {
    return ways.IsBrought() && !ways.IsOn() && lines.Finished();
  });
  if (own.afterStart) {
    ways.AddNext(start, own.afterStart);
    ways.AddNext(own.afterStart, idle);
  } else {
    ways.AddNext(start, idle);
  }

  // Its free spins.
  if (own.prepareSpin) {
    ways.Add(idle, own.prepareSpin, [=, &idle = *idle] { return ways.IsOn() && idle.Spin(); });
    ways.Add(own.prepareSpin, spin, [=] { return ways.IsOn(); });
  } else {
    ways.Add(slotPrepareSpin, spin, [=] { return ways.IsOn(); });
  }
  ways.AddNext(spin, spinFinished);
  ways.Add(spinFinished, finish,
           [=, &spin = *spinFinished] { return ways.IsOver() && spin.Lose(); });
  ways.Add(spinFinished, win, [=, &spin = *spinFinished] { return ways.IsOn() && spin.Win(); });
  // What was skipped, or goes on by itself, doesn't show its lines once more.
  const auto needsNoLines = [&ride, &win = *win] {
    return win.Finished() && (win.ForceCompleted() || ride.Settings.ForceAutoSpin);
  };
  ways.Add(win, lines, [=, &win = *win] { return win.Finished(); });
  ways.Add(win, idle, needsNoLines);
  ways.Add(win, finish, [=] { return ways.IsOver() && needsNoLines(); });
  ways.Add(win, startLines, [=, &win = *win] { return ways.IsBrought() && win.Finished(); });
  ways.Add(startLines, extension, [=, &lines = *startLines] {
    return ways.IsBrought() && ways.IsOn() && lines.Finished();
  });
  ways.AddNext(extension, idle);
  ways.Add(lines, idle, [=, &lines = *lines] { return ways.IsOn() && lines.Finished(); });
  ways.Add(lines, finish, [=, &lines = *lines] { return ways.IsOver() && lines.Finished(); });

  // Its end.
  if (own.afterFinish) {
    ways.AddNext(finish, own.afterFinish);
    ways.AddNext(own.afterFinish, claim);
  } else {
    ways.AddNext(finish, claim);
  }
  ways.AddNext(claim, idle);

  GoOnFromIdle(ways, start, extension, finish);
}

}  // namespace velmora
