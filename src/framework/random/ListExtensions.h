#pragma once

#include <algorithm>
#include <numeric>
#include <ranges>
#include <stdexcept>
#include <vector>

#include "framework/random/SeedRandom.h"

namespace velmora {

// Random picks and access at the end, for any container of the standard library. Picks that must
// replay pass their IRandom; without one the source is a fresh one. "Default" is T{}.

namespace detail {
inline std::int32_t RandomIndex(std::size_t count, IRandom* random) {
  const auto end = static_cast<std::int32_t>(count);
  return random ? random->Range(0, end) : SeedRandom().Range(0, end);
}
}  // namespace detail

// An element at a uniformly drawn position; default when there is none. Sets take their draw even
// then, lists do not: stored seeds rely on it.
template <std::ranges::forward_range List>
std::ranges::range_value_t<List> SelectRandom(const List& list, IRandom* random = nullptr) {
  const auto count = std::ranges::size(list);
  constexpr bool isSet = requires { typename List::key_type; };
  if (!isSet && count == 0) return {};
  const std::int32_t index = detail::RandomIndex(count, random);
  if (count == 0) return {};
  return *std::next(std::ranges::begin(list), index);
}

// SelectRandom that also takes the first element equal to the picked one out of the list.
template <typename T>
T PickRandom(std::vector<T>& list, IRandom* random = nullptr) {
  T picked = SelectRandom(list, random);
  const auto found = std::ranges::find(list, picked);
  if (found != list.end()) list.erase(found);
  return picked;
}

// The same elements in random order; takes one draw for each.
template <typename T>
std::vector<T> Shuffle(const std::vector<T>& list, IRandom* random = nullptr) {
  std::optional<SeedRandom> fresh;
  if (!random) random = &fresh.emplace();
  std::vector<std::pair<std::int32_t, std::size_t>> order(list.size());
  for (std::size_t i = 0; i < order.size(); ++i) order[i] = {random->Next(), i};
  std::ranges::sort(order);  // the position decides between equal keys
  std::vector<T> shuffled;
  shuffled.reserve(list.size());
  for (const auto& [key, index] : order) shuffled.push_back(list[index]);
  return shuffled;
}

// The last element, or default.
template <typename T>
T Peek(const std::vector<T>& list) {
  return list.empty() ? T{} : list.back();
}

// Removes and returns the last element; default when there is none.
template <typename T>
T PopLast(std::vector<T>& list) {
  if (list.empty()) return {};
  T last = std::move(list.back());
  list.pop_back();
  return last;
}

// The first element with the smallest key. Throws std::out_of_range without any element.
template <std::ranges::forward_range List, typename Key>
std::ranges::range_value_t<List> GetMinBy(const List& list, Key key) {
  if (std::ranges::empty(list)) throw std::out_of_range("no element to take the smallest of");
  return *std::ranges::min_element(list, {}, key);
}

// -1 when no element is equal.
template <std::ranges::forward_range List, typename T>
int IndexOf(const List& list, const T& item) {
  const auto found = std::ranges::find(list, item);
  if (found == std::ranges::end(list)) return -1;
  return static_cast<int>(std::ranges::distance(std::ranges::begin(list), found));
}

template <std::ranges::forward_range List, typename T>
bool Contains(const List& list, const T& item) {
  return std::ranges::find(list, item) != std::ranges::end(list);
}

}  // namespace velmora
