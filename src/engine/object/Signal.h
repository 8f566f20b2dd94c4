#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <exception>
#include <functional>
#include <list>
#include <memory>
#include <vector>

#include "engine/object/Object.h"

namespace engine {

// The part of a signal that a Connection knows.
class SignalState {
 public:
  virtual ~SignalState() = default;
  virtual void Disconnect(size_t id) = 0;
  virtual bool IsConnected(size_t id) const = 0;
};

// Takes the exception that is being handled, or logs it if there was one before.
void KeepFirstFailure(std::exception_ptr& first);

// Ends one listener of a signal. Letting go of it ends nothing.
class Connection {
 public:
  Connection() = default;
  Connection(std::weak_ptr<SignalState> signal, size_t id)
      : m_Signal(std::move(signal)), m_Id(id) {}
  void Disconnect() {
    if (const auto signal = m_Signal.lock()) signal->Disconnect(m_Id);
  }
  bool IsConnected() const {
    const auto signal = m_Signal.lock();
    return signal && signal->IsConnected(m_Id);
  }

 private:
  std::weak_ptr<SignalState> m_Signal;
  size_t m_Id = 0;
};

// Calls its listeners in the order in which they connected, inside Emit.
//
//   clicked.Connect(*this, &Shop::Buy);   ends when *this is destroyed; connecting the same
//                                         function of the same object again adds nothing
//   clicked.Connect([] { ... });          ends through the returned Connection
//
// Who connects during a call is called the next time; who disconnects is not called any more. A
// listener may destroy the signal: the call under way still reaches the others. It also does when
// one of them fails; Emit then throws its error at the end.
template <typename... Args>
class Signal {
 public:
  Signal() = default;
  Signal(const Signal&) = delete;
  Signal& operator=(const Signal&) = delete;

  template <typename T, typename Method>
    requires std::is_member_function_pointer_v<Method>
  Connection Connect(T& target, Method method) {
    const Key key = KeyOf(target, method);
    if (const Listener* present = Need().Find(key)) return {m_State, present->id};
    return Add({.function = [&target, method](Args... args) { (target.*method)(args...); },
                .key = key,
                .life = LifeTokenOf(target),
                .isOwned = true});
  }
  Connection Connect(std::function<void(Args...)> function) {
    return Add({.function = std::move(function)});
  }
  template <typename T, typename Method>
    requires std::is_member_function_pointer_v<Method>
  void Disconnect(T& target, Method method) {
    const Listener* present = m_State ? m_State->Find(KeyOf(target, method)) : nullptr;
    if (present) m_State->Disconnect(present->id);
  }
  void DisconnectAll();
  bool HasListeners() const;

  void Emit(Args... args) const {
    if (!m_State || m_State->listeners.empty()) return;
    // Held for the length of the call: a listener may destroy this signal.
    const std::shared_ptr<State> state = m_State;
    const typename State::Call call(*state);
    std::exception_ptr failure;
    const auto tell = [&](const Listener& listener) {
      if (!IsAlive(listener)) return;
      try {
        listener.function(args...);
      } catch (const std::exception&) {
        KeepFirstFailure(failure);
      }
    };
    size_t newcomers = state->joining.size();  // of the call that this one was made in
    for (const Listener& listener : state->listeners) tell(listener);
    for (auto next = state->joining.begin(); newcomers > 0; --newcomers, ++next) tell(*next);
    if (failure) std::rethrow_exception(failure);
  }

 private:
  struct Key {
    const void* target = nullptr;
    std::array<char, 2 * sizeof(void*)> method{};
    bool operator==(const Key&) const = default;
  };
  struct Listener {
    std::function<void(Args...)> function;
    Key key{};
    std::weak_ptr<void> life{};
    bool isOwned = false;
    bool isConnected = true;
    size_t id = 0;
  };

  static bool IsAlive(const Listener& listener) {
    return listener.isConnected && !(listener.isOwned && listener.life.expired());
  }

  struct State final : SignalState {
    // While a call runs both keep their entries in place, and newcomers come to `joining`.
    std::vector<Listener> listeners;
    std::list<Listener> joining;
    int depth = 0;
    size_t lastId = 0;
    bool hasLeavers = false;

    struct Call {
      explicit Call(State& state) : state(state) { ++state.depth; }
      ~Call() {
        if (--state.depth == 0) state.Settle();
      }
      State& state;
    };

    template <typename Test>
    Listener* FindIf(Test test) {
      const auto found = std::find_if(listeners.begin(), listeners.end(), test);
      if (found != listeners.end()) return &*found;
      const auto newcomer = std::find_if(joining.begin(), joining.end(), test);
      return newcomer == joining.end() ? nullptr : &*newcomer;
    }
    Listener* Find(const Key& key) {
      return FindIf([&](const Listener& l) { return l.key == key && IsAlive(l); });
    }
    void Disconnect(size_t id) override;
    bool IsConnected(size_t id) const override;
    void Settle();
  };

  template <typename T, typename Method>
  static Key KeyOf(T& target, Method method) {
    static_assert(sizeof(Method) == sizeof(Key::method));
    Key key{.target = &target};
    std::memcpy(key.method.data(), &method, sizeof(method));
    return key;
  }

  State& Need() {
    if (!m_State) m_State = std::make_shared<State>();
    return *m_State;
  }
  Connection Add(Listener listener);

  std::shared_ptr<State> m_State;
};

template <typename... Args>
void Signal<Args...>::DisconnectAll() {
  if (!m_State) return;
  for (Listener& listener : m_State->listeners) listener.isConnected = false;
  for (Listener& listener : m_State->joining) listener.isConnected = false;
  m_State->hasLeavers = true;
  if (m_State->depth == 0) m_State->Settle();
}

template <typename... Args>
bool Signal<Args...>::HasListeners() const {
  return m_State && (std::any_of(m_State->listeners.begin(), m_State->listeners.end(), IsAlive) ||
                     std::any_of(m_State->joining.begin(), m_State->joining.end(), IsAlive));
}

template <typename... Args>
Connection Signal<Args...>::Add(Listener listener) {
  State& state = Need();
  const size_t id = listener.id = ++state.lastId;
  if (state.depth > 0) {
    state.joining.push_back(std::move(listener));
  } else {
    // The dead go when somebody comes: a list never grows with objects long gone.
    std::erase_if(state.listeners, [](const Listener& l) { return !IsAlive(l); });
    state.listeners.push_back(std::move(listener));
  }
  return {m_State, id};
}

template <typename... Args>
void Signal<Args...>::State::Disconnect(size_t id) {
  if (Listener* listener = FindIf([&](const Listener& l) { return l.id == id; })) {
    listener->isConnected = false;
    hasLeavers = true;
    if (depth == 0) Settle();
  }
}

template <typename... Args>
bool Signal<Args...>::State::IsConnected(size_t id) const {
  return const_cast<State*>(this)->FindIf(
      [&](const Listener& l) { return l.id == id && IsAlive(l); });
}

template <typename... Args>
void Signal<Args...>::State::Settle() {
  if (hasLeavers) std::erase_if(listeners, [](const Listener& l) { return !IsAlive(l); });
  hasLeavers = false;
  for (Listener& listener : joining) {
    if (IsAlive(listener)) listeners.push_back(std::move(listener));
  }
  joining.clear();
}

// Nearly every file knows such a signal: Signal.cpp compiles it once for all.
extern template class Signal<>;

}  // namespace engine
