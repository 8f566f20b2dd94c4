#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Replaces the runs of `letters` in a date's or span's pattern, such as "hh" in "hh\:mm", by what
// `fill` gives for letter and count. "\" and quotes keep characters as they are. Only for ToText.
template <typename Fill>
std::string FillTimePattern(std::string_view pattern, std::string_view letters, Fill fill) {
  std::string result;
  for (size_t i = 0; i < pattern.size();) {
    const char c = pattern[i];
    if (c == '\\' && i + 1 < pattern.size()) {
      result += pattern[i + 1];
      i += 2;
    } else if (c == '\'' || c == '"') {
      const size_t end = std::min(pattern.find(c, i + 1), pattern.size());
      result += pattern.substr(i + 1, end - i - 1);
      i = end + 1;
    } else if (letters.find(c) == letters.npos) {
      result += c;
      ++i;
    } else {
      const size_t end = std::min(pattern.find_first_not_of(c, i), pattern.size());
      result += fill(c, static_cast<int>(end - i));
      i = end;
    }
  }
  return result;
}

// The first digits of a second's fraction.
std::string SecondFraction(int64_t ticks, int digits);

}  // namespace engine
