#include "framework/core/ReadableTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace velmora {

std::string ToReadableStringWithZeroes(engine::TimeSpan span, int maxParts,
                                       const ReadableTimeStyle& style) {
  if (span == engine::TimeSpan() && !style.noTime.empty()) return style.noTime;
  constexpr int kSeconds = 3;
  const int numbers[] = {span.Days(), span.Hours(), span.Minutes(), span.Seconds()};
  const std::string* const units[] = {&style.day, &style.hour, &style.minute, &style.second};
  int part = 0;
  while (part < kSeconds && numbers[part] == 0) ++part;

  std::string text = fmt::format("{}{}", std::abs(numbers[part]), *units[part]);
  while (++part <= kSeconds && --maxParts > 0) {
    text += fmt::format("{}{:02}{}", style.separator, std::abs(numbers[part]), *units[part]);
  }
  return text;
}

std::string ToCountdownText(engine::TimeSpan left, int maxParts) {
  constexpr int kUnits[] = {86400, 3600, 60, 1};
  const double seconds = std::ceil(std::max(left.TotalSeconds(), 0.0));
  int unit = 0;
  while (unit < 3 && seconds < kUnits[unit]) ++unit;
  const double last = kUnits[std::min(unit + maxParts - 1, 3)];
  return ToReadableStringWithZeroes(engine::TimeSpan::FromSeconds(std::ceil(seconds / last) * last),
                                    maxParts);
}

}  // namespace velmora
