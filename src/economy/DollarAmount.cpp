/*
 * Turns a float's dollars into a whole number of millionths of a millionth, then into coins with
 * integers alone, so that no binary fraction distorts the result.
 */
#include "economy/DollarAmount.h"

#include <cmath>
#include <limits>
#include <stdexcept>

namespace velmora {
namespace {

constexpr int kDecimals = 12;
constexpr int kDigits = 7;

}  // namespace

DollarAmount::DollarAmount(float dollars) {
  if (dollars == 0) return;
  // Negated so that NaN, for which the comparison is false, throws as well.
  if (!(std::abs(dollars) < 1e15f)) throw std::overflow_error("more dollars than there are");
  // The digits as a whole number, and how many places the last one stands behind the point.
  int places = kDigits - 1 - static_cast<int>(std::floor(std::log10(std::abs(dollars))));
  // 0.7 has 7 places and becomes 7,000,000, which the loop below raises to 700,000,000,000.
  m_Parts = std::llround(dollars * std::pow(10.0, places));
  for (; places < kDecimals; ++places) m_Parts *= 10;
  for (; places > kDecimals; --places) m_Parts /= 10;
}

std::int64_t DollarAmount::Convert(std::int64_t coinsPerDollar) const {
  Parts product;
  if (!__builtin_mul_overflow(m_Parts, coinsPerDollar, &product)) {
    // At 1,000 coins a dollar, 0.7 dollars come to 700 here.
    for (int i = 0; i < kDecimals; ++i) product /= 10;
    using Limits = std::numeric_limits<std::int64_t>;
    if (product >= Limits::min() && product <= Limits::max()) {
      return static_cast<std::int64_t>(product);
    }
  }
  throw std::overflow_error("an amount in dollars is too large for coins");
}

}  // namespace velmora
