#pragma once

#include <string>

namespace velmora {

// How ToLargeNumberString writes an amount.
struct LargeNumberStyle {
  int maxVisibleThousands = 0;        // groups of three digits beyond the first shown in full
  int roundToDecimals = 0;            // 0 to 15
  bool showZeroDecimal = false;       // always all decimals, not rounded to even before
  bool showZeroDecimalNumber = true;  // keeps the zeros at the end of a shortened number
};

// A short text for an amount: from a thousand on in K, M, B, T and Q. 12,345,678 with one decimal
// is "12.3M".
std::string ToLargeNumberString(double number, const LargeNumberStyle& style = {});

}  // namespace velmora
