#pragma once

#include <cstdint>

namespace velmora {

// Dollars by their decimal digits, to the millionth of a millionth: 0.7 dollars are exactly 0.7.
class DollarAmount {
 public:
  DollarAmount() = default;
  // Takes the seven digits that a float holds.
  explicit DollarAmount(float dollars);

  // What so many dollars are worth, truncated. Throws std::overflow_error when that fits no amount.
  std::int64_t Convert(std::int64_t coinsPerDollar) const;

  friend DollarAmount operator+(DollarAmount a, DollarAmount b) {
    return Of(a.m_Parts + b.m_Parts);
  }
  friend DollarAmount operator*(DollarAmount a, std::int64_t factor) {
    return Of(a.m_Parts * factor);
  }

 private:
  __extension__ using Parts = __int128;
  static DollarAmount Of(Parts parts) {
    DollarAmount amount;
    amount.m_Parts = parts;
    return amount;
  }

  Parts m_Parts = 0;
};

}  // namespace velmora
