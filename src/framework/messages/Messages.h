#pragma once

#include <memory>
#include <type_traits>
#include <unordered_map>

#include "engine/log/LogFailure.h"
#include "engine/object/Signal.h"
#include "framework/core/HashString.h"

namespace velmora {

// The named address of a kind of message. The hash of the name is its identity. Channels are
// constants named like their text, in holders that end in ChannelId:
//
//   struct SlotChannelId {
//     static constexpr MessageChannel<bool, int> SPIN_ENDED{"SPIN_ENDED"};
//   };
template <typename... Args>
class MessageChannel {
 public:
  constexpr explicit MessageChannel(const char* channelName) : m_Name(channelName) {}
  constexpr std::string_view Name() const { return m_Name.Text(); }
  constexpr int32_t Hash() const { return m_Name.Hash(); }

 private:
  HashString m_Name;
};

// Brings publishers and subscribers together. Publish calls the subscribers, in the order in which
// they subscribed, before it returns. One that fails is logged, and stops neither the others nor
// the publisher. Subscriptions end with their object.
class MessageBroker final : public engine::Object {
 public:
  template <typename... Args, typename T, typename Method>
  void Subscribe(const MessageChannel<Args...>& channel, T& target, Method method) {
    if (auto* signal = Find(channel, true)) signal->Connect(target, method);
  }
  template <typename... Args, typename T, typename Method>
  void Unsubscribe(const MessageChannel<Args...>& channel, T& target, Method method) {
    if (auto* signal = Find(channel, false)) signal->Disconnect(target, method);
  }
  template <typename... Args>
  engine::Connection Subscribe(const MessageChannel<Args...>& channel,
                               std::type_identity_t<std::function<void(Args...)>> listener) {
    auto* signal = Find(channel, true);
    return signal ? signal->Connect(std::move(listener)) : engine::Connection();
  }
  template <typename... Args>
  void Publish(const MessageChannel<Args...>& channel, std::type_identity_t<Args>... args) {
    auto* const signal = Find(channel, false);
    if (!signal) return;
    engine::LogFailure([&] { signal->Emit(std::move(args)...); }, "A listener of {} fails",
                       channel.Name());
  }

 private:
  struct BaseSignal {
    virtual ~BaseSignal() = default;
  };
  template <typename... Args>
  struct ChannelSignal final : BaseSignal {
    engine::Signal<Args...> signal;
  };

  // The first subscription fixes a name's argument types here; others of that name reach nobody.
  template <typename... Args>
  engine::Signal<Args...>* Find(const MessageChannel<Args...>& channel, bool create) {
    auto found = m_Signals.find(channel.Hash());
    if (found == m_Signals.end()) {
      if (!create) return nullptr;
      found = m_Signals.emplace(channel.Hash(), std::make_unique<ChannelSignal<Args...>>()).first;
    }
    auto* signal = dynamic_cast<ChannelSignal<Args...>*>(found->second.get());
    if (!signal) {
      engine::LogWarning("Channel {} is used with two kinds of messages", channel.Name());
    }
    return signal ? &signal->signal : nullptr;
  }

  std::unordered_map<int32_t, std::unique_ptr<BaseSignal>> m_Signals;
};

// The broker that the whole game shares. A scene that keeps its messages to itself has its own.
MessageBroker& Messages();

}  // namespace velmora
