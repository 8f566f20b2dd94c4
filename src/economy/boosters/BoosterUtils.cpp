#include "economy/boosters/BoosterUtils.h"

#include "engine/text/Format.h"
#include "framework/core/ReadableTime.h"

namespace velmora {

std::string FormatBonus(WinMultiplier bonus) {
  return (bonus.Percent < 0 ? "-" : "+") +
         engine::FormatNumber(static_cast<double>(std::abs(bonus.Percent)) / 100, "P0");
}

std::string FormatExpiration(engine::TimeSpan duration) {
  return ToReadableStringWithZeroes(duration, 1);
}

std::string FormatExpirationForActive(engine::TimeSpan remaining) {
  return ToCountdownText(remaining, 2);
}

}  // namespace velmora
