#pragma once

#include <algorithm>
#include <vector>

#include "engine/object/Ref.h"

namespace velmora {

// Those whom a slot calls at each spin, in order. They may come and go while they are called.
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
    for (std::size_t i = 0; i < m_All.size(); ++i) {
      if (const engine::Ref<T> participant = m_All[i]) call(*participant);
    }
    for (const auto& leaving : std::exchange(m_Leaving, {})) Remove(leaving);
    std::erase(m_All, nullptr);
  }

 private:
  std::vector<engine::Ref<T>> m_All;
  std::vector<engine::Ref<T>> m_Leaving;
};

}  // namespace velmora
