#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/object/Signal.h"
#include "framework/core/ILogger.h"

namespace velmora {

class IState {
 public:
  virtual ~IState() = default;
  virtual void OnStateEnter() = 0;
  virtual void OnStateExit() = 0;
  virtual void OnUpdate(float deltaTime) = 0;
};

struct StateTransition {
  std::function<bool()> Condition;
  std::string Name;
  std::shared_ptr<IState> From;  // none: from any state, or into the first one
  std::shared_ptr<IState> To;
};

// Leads from state to state. Every update asks the conditions of the transitions that may be taken,
// in order, takes the first that holds, and then updates the state. A state that fails when it is
// left or entered is left or entered all the same; the caller gets the error.
//
//   machine.AddTransition(idle, spin, [this] { return m_Spins; });
//   machine.AddTransition(nullptr, idle, [] { return true; });   // the first state
class StateMachine {
 public:
  enum class Place { Last, First };

  explicit StateMachine(std::shared_ptr<ILogger> logger = nullptr) : m_Log(std::move(logger)) {}
  virtual ~StateMachine() = default;
  StateMachine(const StateMachine&) = delete;

  // All states of one class share their transitions. Without a name it gets "From -> To".
  void AddTransition(std::shared_ptr<IState> from, std::shared_ptr<IState> to,
                     std::function<bool()> condition, Place place = Place::Last,
                     std::string name = {});
  // From every state; asked before those of the state itself.
  void AddAnyTransition(std::shared_ptr<IState> to, std::function<bool()> condition);

  const std::shared_ptr<IState>& CurrentState() const { return m_CurrentState; }
  // Asks no condition.
  void SetState(std::shared_ptr<IState> state);
  void OnUpdate(float deltaTime);

  // All that a transition names, each once.
  const std::vector<std::shared_ptr<IState>>& GetTransitionRegisteredStates() const {
    return m_TransitionStates;
  }
  // The first of them that is a T; null when there is none.
  template <typename T>
  std::shared_ptr<T> TryGetState() const {
    for (const auto& state : m_TransitionStates) {
      if (auto found = std::dynamic_pointer_cast<T>(state)) return found;
    }
    return nullptr;
  }

  engine::Signal<IState* /*from, may be null*/, IState& /*to*/, const StateTransition&>
      OnStateTransition;

 protected:
  virtual void OnStateChanged(IState& newState) {}

 private:
  using Transitions = std::deque<StateTransition>;  // an entry keeps its place in memory
  void Register(const std::shared_ptr<IState>& state);
  const StateTransition* FindTransition() const;

  std::map<std::type_index, Transitions> m_StateTransitions;
  Transitions m_AnyStateTransitions;
  Transitions m_EntryStateTransitions;
  std::vector<std::shared_ptr<IState>> m_TransitionStates;
  std::shared_ptr<IState> m_CurrentState;
  std::shared_ptr<ILogger> m_Log;
};

}  // namespace velmora
