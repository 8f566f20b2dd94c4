#pragma once

#include <string>

#include "engine/time/TimeSpan.h"

namespace velmora {

// What ToReadableStringWithZeroes writes between and behind the numbers.
struct ReadableTimeStyle {
  std::string separator = " ";
  std::string day = "d", hour = "h", minute = "m", second = "s";
  std::string noTime;  // for no time at all; if empty, that is "0s"
};

// How long something still takes, for players: the largest units that there are, at most `maxParts`
// of them. "1d 02h", "12m 30s", "5s".
std::string ToReadableStringWithZeroes(engine::TimeSpan span, int maxParts,
                                       const ReadableTimeStyle& style = {});

// The same for a countdown: rounded up, so that four hours begin with "4h 00m". It stops at "0s".
std::string ToCountdownText(engine::TimeSpan left, int maxParts);

}  // namespace velmora
