#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>

#include "engine/time/TimeSpan.h"

namespace engine {

// A date with its time of day, in ticks since the start of the year 1. It doesn't know its time
// zone: say in names whether it is UTC or local, and convert with TimeZone. Stored as {"_ticks":
// n}; reading takes texts such as "2026-01-31" and "2026-01-31 18:30:00" too.
//
// Stored ticks may be damaged: whoever asks for parts or texts of a date outside the years 1 to
// 9999 gets std::out_of_range.
class DateTime {
 public:
  constexpr DateTime() = default;
  constexpr explicit DateTime(int64_t ticks) : m_Ticks(ticks) {}
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

  // The device's clock. The game asks its time service instead, which players can't put back.
  static DateTime DeviceUtcNow();
  static DateTime FromUnixSeconds(int64_t seconds);
  int64_t ToUnixSeconds() const;

  constexpr int64_t Ticks() const { return m_Ticks; }
  int Year() const;
  int Month() const;
  int Day() const;
  int DayOfWeek() const;  // 0 is Sunday
  int IsoWeek() const;    // weeks begin on Monday; the first one has the year's first Thursday
  DateTime Date() const { return *this - TimeOfDay(); }
  TimeSpan TimeOfDay() const;

  DateTime operator+(TimeSpan span) const { return DateTime((TimeSpan(m_Ticks) + span).Ticks()); }
  DateTime operator-(TimeSpan span) const { return *this + -span; }
  TimeSpan operator-(DateTime other) const { return TimeSpan(m_Ticks) - TimeSpan(other.m_Ticks); }
  DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
  constexpr auto operator<=>(const DateTime&) const = default;

  // "01/31/2026 18:30:00".
  std::string ToText() const { return ToText("MM/dd/yyyy HH:mm:ss"); }
  // "dddd, dd MMMM yyyy HH:mm:ss" gives "Saturday, 31 January 2026 18:30:00"; hh with tt is the
  // twelve-hour form, f the fraction of a second.
  std::string ToText(std::string_view pattern) const;
  static std::optional<DateTime> Parse(std::string_view text);
  // The date in the headers of HTTP: "Sat, 31 Jan 2026 18:30:00 GMT".
  static std::optional<DateTime> ParseHttp(std::string_view text);

  void DescribeTo(Fields& fields);

 private:
  int64_t m_Ticks = 0;
};

}  // namespace engine
