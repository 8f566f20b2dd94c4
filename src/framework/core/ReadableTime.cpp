#include "framework/core/ReadableTime.h"

#include <fmt/format.h>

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

}  // namespace velmora
