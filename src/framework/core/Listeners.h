#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/object/Ref.h"

namespace velmora {

// Those whom something calls, in order. They may come and go while they are called. Who comes again
// keeps its place, also when it was about to leave.
//
//   Listeners<ISlotSpinListeners> m_SpinListeners;
//   m_SpinListeners.ForEach([&](auto& listener) { listener.OnSpin(...); });
template <typename T>
class Listeners {
 public:
  void Add(engine::Ref<T> listener) {
    if (!Keep(listener)) m_All.push_back(std::move(listener));
  }
  template <typename Key>
  void AddByPriority(engine::Ref<T> listener, Key priority) {
    if (Keep(listener)) return;
    const auto place = std::ranges::find_if(
        m_All, [&](const auto& other) { return other && priority(*other) < priority(*listener); });
    m_All.insert(place, std::move(listener));
  }
  void Remove(const engine::Ref<T>& listener) {
    std::ranges::replace(m_All, listener, engine::Ref<T>());
  }
  // It is called once more.
  void RemoveAfterNextCall(engine::Ref<T> listener) { m_Leaving.push_back(std::move(listener)); }

  template <typename Call>
  void ForEach(Call call) {
    const Turn turn(*this);
    for (std::size_t i = 0; i < m_All.size(); ++i) {
      if (const engine::Ref<T> listener = m_All[i]) call(*listener);
    }
  }

 private:
  bool Keep(const engine::Ref<T>& listener) {
    std::erase(m_Leaving, listener);
    return std::ranges::find(m_All, listener) != m_All.end();
  }

  // Places are given free when the outermost call is over.
  struct Turn {
    explicit Turn(Listeners& list) : list(list) { ++list.m_Turns; }
    ~Turn() {
      if (--list.m_Turns > 0) return;
      for (const auto& leaving : std::exchange(list.m_Leaving, {})) list.Remove(leaving);
      std::erase(list.m_All, nullptr);
    }
    Listeners& list;
  };

  std::vector<engine::Ref<T>> m_All;
  std::vector<engine::Ref<T>> m_Leaving;
  int m_Turns = 0;
};

}  // namespace velmora
