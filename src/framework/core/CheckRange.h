#pragma once

#include <stdexcept>
#include <utility>

namespace velmora {

// For the OnRead of settings with a range: one whose ends stand the wrong way round is turned, and
// told.
template <typename T>
void CheckRange(T& from, T& to) {
  if (!(to < from)) return;
  std::swap(from, to);
  throw std::invalid_argument("the range ends below its start");
}

}  // namespace velmora
