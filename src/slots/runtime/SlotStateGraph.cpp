// The states of SimpleSlot and the ways between them. Modules add their own.

#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/runtime/states/CleanupSlotState.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/IntroSlotState.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SetupSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"
#include "slots/runtime/states/SpinSlotState.h"
#include "slots/runtime/states/WinlinesSlotStates.h"

namespace velmora {

// Makes the states and joins them into the round of a spin: idle, prepare, spin, finish, then back
// to idle or on through the win and its lines or claim. Where two ways out of a state can hold
// together, the graph counts on the one added first being taken, so the order of the add calls is
// part of the logic.
void SimpleSlot::BuildBaseGraph() {
  const auto setup = engine::Make<SetupSlotState>(*this, m_Seats.prototypeProvider);
  const auto intro = engine::Make<IntroSlotState>(*this);
  const auto idle = engine::Make<IdleSlotState>(*this);
  const auto prepareSpin = engine::Make<PrepareSpinSlotState>(*this);
  const auto spin = engine::Make<SpinSlotState>(*this);
  const auto spinFinished = engine::Make<SpinFinishedSlotState>(*this);
  const auto win = engine::Make<ProcessWinSlotState>(*this, m_SlotSettings.AutoSpinAfterSkip);
  const auto claim = engine::Make<ClaimSlotState>(*this);
  const auto winLines = engine::Make<WinlinesWithClaimSlotState>(*this);
  const auto cleanup = engine::Make<CleanupSlotState>(*this);
  const auto exceptions = engine::Make<ProcessExceptionsState>(*this, *this);

  // The machine owns the states; its conditions only look at them.
  const auto add = [this](const auto& from, const auto& to, auto condition) {
    m_StateMachine.AddTransition(from, to, std::move(condition));
  };
  const auto always = [] { return true; };
  // The empty source means no state yet, which makes setup the entry. Nothing here leads back to
  // setup or intro.
  add(std::shared_ptr<IState>(), setup, always);
  add(setup, intro, always);
  add(intro, idle, always);
  add(idle, prepareSpin, [&idle = *idle] { return idle.Spin(); });
  add(prepareSpin, spin, always);
  add(spin, spinFinished, [&spin = *spin] { return spin.Finished(); });
  add(spinFinished, idle, [&spin = *spinFinished] { return spin.Lose(); });
  add(spinFinished, win, [&spin = *spinFinished] { return spin.Win(); });

  // A win that was skipped shows no lines.
  add(win, claim, [&win = *win] { return win.Finished() && win.ForceCompleted(); });
  // Also true for a skipped win, so it has to stay below the way to claim.
  add(win, winLines, [&win = *win] { return win.Finished(); });
  // Doesn't ask for Finished: a request to go back leaves the win early, and claim then leads to
  // cleanup instead of idle.
  add(win, claim, [&win = *win] { return win.BackActionRequested(); });
  add(claim, cleanup,
      [&claim = *claim, &win = *win] { return claim.Finished() && win.BackActionRequested(); });
  add(claim, idle, [&claim = *claim] { return claim.Finished(); });
  add(winLines, idle, [&lines = *winLines] { return lines.Finished() && !lines.Back(); });
  add(idle, cleanup, [&idle = *idle] { return idle.Back(); });
  // Also true when the way to idle holds. Coming after it, this one is left with the finished
  // lines that were asked to go back.
  add(winLines, cleanup, [&lines = *winLines] { return lines.Finished(); });

  // Holds as long as m_Errors has an entry, whichever state is running, so the errors must be
  // emptied before the slot can go on from idle.
  m_StateMachine.AddAnyTransition(exceptions, [this] { return !m_Errors.empty(); });
  add(exceptions, idle, always);
}

}  // namespace velmora
