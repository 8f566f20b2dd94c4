/*
 * Converts between float multipliers, whole hundredths and text.
 */
#include "framework/core/WinMultiplier.h"

#include <fmt/format.h>

#include <cmath>
#include <stdexcept>

#include "engine/data/Fields.h"
#include "engine/text/Format.h"

namespace velmora {

WinMultiplier WinMultiplier::FromMultiplier(float multiplier) {
  const float percent = std::nearbyint(multiplier * 100.0f);
  // The negated comparison also catches NaN, which compares false with everything. The bound keeps
  // the cast below within the range of int64_t.
  if (!(std::abs(percent) < 0x1p62f)) {
    throw std::out_of_range(fmt::format("{} is no multiplier of a win", multiplier));
  }
  return {static_cast<std::int64_t>(percent)};
}

std::string WinMultiplier::ToText() const {
  const std::int64_t size = std::abs(Percent);
  // The sign is written apart because -50 / 100 is 0 and would lose it: -50 gives "-0.50*".
  return fmt::format("{}{}.{:02}*", Percent < 0 ? "-" : "", size / 100, size % 100);
}

std::string WinMultiplier::ToText(std::string_view format) const {
  return engine::FormatNumber(Multiplier(), format);
}

void WinMultiplier::DescribeTo(engine::Fields& fields) { fields.Add("Percent", Percent); }

}  // namespace velmora
