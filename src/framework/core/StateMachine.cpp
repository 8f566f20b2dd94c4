#include "framework/core/StateMachine.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/object/Object.h"

namespace velmora {
namespace {

std::string NameOf(const IState* state) { return state ? engine::ClassName(*state) : ""; }

const StateTransition* FirstThatHolds(const std::deque<StateTransition>& transitions) {
  const auto found = std::ranges::find_if(transitions, [](const auto& t) { return t.Condition(); });
  return found == transitions.end() ? nullptr : &*found;
}

// A transition is gone through to its end whatever fails on the way, or the machine would try it
// again for ever. The first error is told then.
class Steps {
 public:
  template <typename Step>
  void Take(Step step) {
    try {
      step();
    } catch (...) {
      if (!m_Error) m_Error = std::current_exception();
    }
  }
  void ThrowError() const {
    if (m_Error) std::rethrow_exception(m_Error);
  }

 private:
  std::exception_ptr m_Error;
};

}  // namespace

void StateMachine::Register(const std::shared_ptr<IState>& state) {
  if (state && !std::ranges::count(m_TransitionStates, state)) m_TransitionStates.push_back(state);
}

void StateMachine::AddTransition(std::shared_ptr<IState> from, std::shared_ptr<IState> to,
                                 std::function<bool()> condition, Place place, std::string name) {
  Register(from);
  Register(to);
  if (name.empty()) name = NameOf(from.get()) + " -> " + NameOf(to.get());
  const IState* const state = from.get();
  Transitions& list = state ? m_StateTransitions[typeid(*state)] : m_EntryStateTransitions;
  const bool isFirst = from && place == Place::First;
  list.insert(isFirst ? list.begin() : list.end(),
              {std::move(condition), std::move(name), std::move(from), std::move(to)});
}

void StateMachine::AddAnyTransition(std::shared_ptr<IState> to, std::function<bool()> condition) {
  Register(to);
  m_AnyStateTransitions.push_back({std::move(condition), " -> " + NameOf(to.get()), nullptr, to});
}

const StateTransition* StateMachine::FindTransition() const {
  const StateTransition* found = nullptr;
  if (!m_CurrentState) found = FirstThatHolds(m_EntryStateTransitions);
  if (!found) found = FirstThatHolds(m_AnyStateTransitions);
  if (found || !m_CurrentState) return found;
  const IState& current = *m_CurrentState;
  const auto own = m_StateTransitions.find(typeid(current));
  return own == m_StateTransitions.end() ? nullptr : FirstThatHolds(own->second);
}

void StateMachine::OnUpdate(float deltaTime) {
  if (const StateTransition* const found = FindTransition()) {
    const StateTransition& transition = *found;
    Steps steps;
    steps.Take([&] { OnStateTransition.Emit(m_CurrentState.get(), *transition.To, transition); });
    if (m_Log) {
      m_Log->Log(fmt::format("Transitioning {} -> {} {}", NameOf(m_CurrentState.get()),
                             NameOf(transition.To.get()), transition.Name),
                 LogType::Info);
    }
    steps.Take([&] { SetState(transition.To); });
    steps.ThrowError();
  }
  // Held: the state may set another one.
  if (const auto current = m_CurrentState) current->OnUpdate(deltaTime);
}

void StateMachine::SetState(std::shared_ptr<IState> state) {
  if (state == m_CurrentState) return;
  Steps steps;
  if (m_CurrentState) steps.Take([this] { m_CurrentState->OnStateExit(); });
  m_CurrentState = state;
  steps.Take([&] { state->OnStateEnter(); });
  steps.Take([&] { OnStateChanged(*state); });
  steps.ThrowError();
}

}  // namespace velmora
