#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {
class Fields;
}

namespace velmora {

// A win, target or return to player as a whole number of hundredths of the bet: 100 is the bet
// back. Products and quotients truncate.
struct WinMultiplier {
  std::int64_t Percent = 0;

  static const WinMultiplier ZERO;
  static const WinMultiplier ONE;

  // The nearest hundredth, halves to the even one. Throws std::out_of_range for what is no number
  // or too large.
  static WinMultiplier FromMultiplier(float multiplier);
  float Multiplier() const { return static_cast<float>(Percent) / 100.0f; }

  bool IsWin() const { return Percent > 0; }

  // "1.50*".
  std::string ToText() const;
  // The multiplier in a format of engine/text/Format.h.
  std::string ToText(std::string_view format) const;

  void DescribeTo(engine::Fields& fields);

  friend constexpr auto operator<=>(WinMultiplier, WinMultiplier) = default;
  WinMultiplier& operator+=(WinMultiplier other) { return *this = *this + other; }
  WinMultiplier& operator-=(WinMultiplier other) { return *this = *this - other; }
  friend constexpr WinMultiplier operator+(WinMultiplier a, WinMultiplier b) {
    return {a.Percent + b.Percent};
  }
  friend constexpr WinMultiplier operator-(WinMultiplier a, WinMultiplier b) {
    return {a.Percent - b.Percent};
  }
  friend constexpr WinMultiplier operator*(WinMultiplier a, WinMultiplier b) {
    return {a.Percent * b.Percent / 100};
  }
  // By 0: no win.
  friend constexpr WinMultiplier operator/(WinMultiplier win, int value) {
    return {value == 0 ? 0 : win.Percent / value};
  }
  friend WinMultiplier operator*(WinMultiplier win, float value) {
    return FromMultiplier(win.Multiplier() * value);
  }
  friend WinMultiplier operator/(WinMultiplier win, float value) {
    return FromMultiplier(win.Multiplier() / value);
  }
};

inline constexpr WinMultiplier WinMultiplier::ZERO{0};
inline constexpr WinMultiplier WinMultiplier::ONE{100};

// The value nearest to the expected win in a list that rises; of two equally near ones the later.
// ZERO when the list is empty.
template <typename Values>
WinMultiplier GetClosestWinTo(const Values& orderedValues, WinMultiplier expectedWin) {
  WinMultiplier closest;
  std::int64_t closestDistance = INT64_MAX;
  for (const WinMultiplier value : orderedValues) {
    const std::int64_t distance = std::abs(value.Percent - expectedWin.Percent);
    if (distance > closestDistance) break;
    closest = value;
    closestDistance = distance;
  }
  return closest;
}

}  // namespace velmora
