#pragma once

#include <array>
#include <atomic>
#include <memory>

namespace velmora {

// Hands out the same few objects again and again: one that nobody else holds any more is taken once
// more, with the memory it has grown. The taker resets it.
template <typename T>
class Recycler {
 public:
  std::shared_ptr<T> Take() {
    for (const auto& object : m_Objects) {
      if (object.use_count() != 1) continue;
      std::atomic_thread_fence(std::memory_order_acquire);  // its last holder may be a thread
      return object;
    }
    auto& place = m_Objects[m_Next++ % m_Objects.size()];
    place = std::make_shared<T>();
    return place;
  }

 private:
  std::array<std::shared_ptr<T>, 4> m_Objects;
  std::size_t m_Next = 0;
};

}  // namespace velmora
