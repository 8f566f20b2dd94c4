#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/object/Ref.h"

namespace velmora {

// Those whom a slot calls, in order. They may come and go while they are called.
template <typename T>
class SpinParticipants {
 public:
  void Add(engine::Ref<T> participant) { m_All.push_back(std::move(participant)); }
  template <typename Key>
  void AddByPriority(engine::Ref<T> participant, Key priority) {
    const auto place = std::ranges::find_if(m_All, [&](const auto& other) {
      return other && priority(*other) < priority(*participant);
    });
    m_All.insert(place, std::move(participant));
  }
  void Remove(const engine::Ref<T>& participant) {
    std::ranges::replace(m_All, participant, engine::Ref<T>());
  }
  // It is called once more.
  void RemoveAfterNextCall(engine::Ref<T> participant) { m_Leaving.push_back(participant); }

  template <typename Call>
  void ForEach(Call call) {
    const Turn turn(*this);
    for (std::size_t i = 0; i < m_All.size(); ++i) {
      if (const engine::Ref<T> participant = m_All[i]) call(*participant);
    }
  }

 private:
  // Places are given free when the outermost call is over.
  struct Turn {
    explicit Turn(SpinParticipants& list) : list(list) { ++list.m_Turns; }
    ~Turn() {
      if (--list.m_Turns > 0) return;
      for (const auto& leaving : std::exchange(list.m_Leaving, {})) list.Remove(leaving);
      std::erase(list.m_All, nullptr);
    }
    SpinParticipants& list;
  };

  std::vector<engine::Ref<T>> m_All;
  std::vector<engine::Ref<T>> m_Leaving;
  int m_Turns = 0;
};

}  // namespace velmora
