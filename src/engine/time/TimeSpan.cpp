/*
 * Converts seconds and text to whole ticks and back, and throws where a result would not fit into
 * m_Ticks. ToText picks a pattern for the hours and below, has FillTimePattern fill it in, and
 * puts days and sign in front itself. Parse takes such a text apart again, checks the range of the
 * parts and builds the span with FromSeconds.
 */
#include "engine/time/TimeSpan.h"

#include <fmt/format.h>

#include <cmath>
#include <cstdio>
#include <limits>
#include <stdexcept>

#include "engine/data/Fields.h"
#include "engine/time/TimePattern.h"

namespace engine {

TimeSpan TimeSpan::FromSeconds(double seconds) {
  const double ticks = std::round(seconds * kTicksPerSecond);
  // Negated so that NaN, which fails the comparison, is refused too; casting a value beyond
  // int64_t would be undefined.
  if (!(std::abs(ticks) < 9.2233720368547748e18)) {
    throw std::overflow_error(fmt::format("{} seconds are no time span", seconds));
  }
  return TimeSpan(static_cast<int64_t>(ticks));
}

TimeSpan TimeSpan::operator-() const {
  if (m_Ticks == std::numeric_limits<int64_t>::min())
    throw std::overflow_error("Time span too long");
  return TimeSpan(-m_Ticks);
}

TimeSpan TimeSpan::operator+(TimeSpan other) const {
  TimeSpan sum;
  if (__builtin_add_overflow(m_Ticks, other.m_Ticks, &sum.m_Ticks)) {
    throw std::overflow_error("Time span too long");
  }
  return sum;
}

std::string TimeSpan::ToText() const {
  std::string text = ToText(m_Ticks % kTicksPerSecond ? "hh:mm:ss.fffffff" : "hh:mm:ss");
  // The parts are written without a sign, so it goes in front once: -26.5 hours give "1.02:30:00"
  // and then "-1.02:30:00".
  if (Days()) text = fmt::format("{}.{}", std::abs(Days()), text);
  return m_Ticks < 0 ? "-" + text : text;
}

std::string TimeSpan::ToText(std::string_view pattern) const {
  return FillTimePattern(pattern, "dhmsf", [&](char letter, int count) {
    if (letter == 'f') return SecondFraction(m_Ticks, count);
    const int part = letter == 'd'   ? Days()
                     : letter == 'h' ? Hours()
                     : letter == 'm' ? Minutes()
                                     : Seconds();
    return fmt::format("{:0{}}", std::abs(part), count);
  });
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text) {
  std::string rest(text);
  const bool isNegative = rest.starts_with('-');
  if (isNegative) rest.erase(0, 1);
  int days = 0, hours = 0, minutes = 0, end = 0;
  double seconds = 0;
  // A missing character counts as npos, the largest index: "1.02:30:00" has its dot first and so
  // has days, "02:30:00.5" has none.
  if (rest.find('.') < rest.find(':')) {
    if (std::sscanf(rest.c_str(), "%8d.%n", &days, &end) != 1 || end == 0) return std::nullopt;
    rest.erase(0, end);
  }
  end = 0;
  // %n is stored only if all before it matched, so end stays 0 on a failure; an end short of the
  // size means trailing text.
  std::sscanf(rest.c_str(), "%2d:%2d:%10lf%n", &hours, &minutes, &seconds, &end);
  if (end == 0 || end != static_cast<int>(rest.size()) || days < 0 || hours < 0 || hours > 23 ||
      minutes < 0 || minutes > 59 || !(seconds >= 0 && seconds < 60)) {
    return std::nullopt;
  }
  // The seconds are converted apart: a double that held many days as well could lose single ticks.
  const TimeSpan span =
      FromSeconds(days * 86400.0 + hours * 3600 + minutes * 60) + FromSeconds(seconds);
  return isNegative ? -span : span;
}

void TimeSpan::DescribeTo(Fields& fields) { fields.Add("_ticks", m_Ticks); }

std::string SecondFraction(int64_t ticks, int digits) {
  const auto fraction = std::abs(ticks % TimeSpan::kTicksPerSecond);
  // Padded first, then cut and not rounded: 500,000 ticks become "0500000", and two digits of it
  // "05".
  return fmt::format("{:07}", fraction).substr(0, digits);
}

}  // namespace engine
