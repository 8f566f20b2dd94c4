#include "framework/core/LargeNumberText.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

#include "engine/text/Format.h"

namespace velmora {
namespace {

// Halves go to the even neighbour, as std::nearbyint does.
double RoundToEven(double number, int decimals) {
  const double scale = std::pow(10, decimals);
  return std::nearbyint(number * scale) / scale;
}

std::string Grouped(double number, int decimals) {
  return engine::FormatNumber(number, fmt::format("N{}", decimals));
}

}  // namespace

std::string ToLargeNumberString(double number, const LargeNumberStyle& style) {
  if (style.roundToDecimals < 0 || style.roundToDecimals > 15) {
    throw std::out_of_range("Amounts have 0 to 15 decimals");
  }
  const int visible = style.maxVisibleThousands;
  if (std::abs(number) < std::pow(10, 3 * visible + 3)) {
    return style.showZeroDecimal ? Grouped(number, style.roundToDecimals)
                                 : Grouped(RoundToEven(number, style.roundToDecimals), 0);
  }
  constexpr std::array kSuffixes = {"", "K", "M", "B", "T", "Q"};
  const int thousands = number > 0 ? static_cast<int>(std::floor(std::log10(number))) / 3 : 0;
  constexpr int kLargest = kSuffixes.size() - 1;
  const int power = std::clamp(thousands - visible, 0, kLargest);
  const double scaled = number / std::pow(10, 3 * power);
  const std::string suffix = kSuffixes[power];
  if (style.showZeroDecimal) return Grouped(scaled, style.roundToDecimals) + suffix;

  std::string text = Grouped(RoundToEven(scaled, style.roundToDecimals), style.roundToDecimals);
  if (!style.showZeroDecimalNumber && text.find('.') != std::string::npos) {
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
  }
  return text + suffix;
}

}  // namespace velmora
