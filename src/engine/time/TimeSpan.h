#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Fields;

// A length of time, also a negative one, in ticks of 100 nanoseconds. Stored as {"_ticks": n};
// reading takes texts such as "1.02:30:00" too.
class TimeSpan {
 public:
  static constexpr int64_t kTicksPerSecond = 10'000'000;

  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(int64_t ticks) : m_Ticks(ticks) {}
  // These throw std::overflow_error beyond 29,000 years.
  static TimeSpan FromSeconds(double seconds);
  static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
  static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
  static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

  constexpr int64_t Ticks() const { return m_Ticks; }
  double TotalSeconds() const { return static_cast<double>(m_Ticks) / kTicksPerSecond; }
  double TotalMinutes() const { return TotalSeconds() / 60; }
  double TotalHours() const { return TotalSeconds() / 3600; }
  double TotalDays() const { return TotalSeconds() / 86400; }

  // The parts of "days.hours:minutes:seconds"; all are negative in a negative span.
  int Days() const { return static_cast<int>(m_Ticks / kTicksPerSecond / 86400); }
  int Hours() const { return static_cast<int>(m_Ticks / kTicksPerSecond / 3600 % 24); }
  int Minutes() const { return static_cast<int>(m_Ticks / kTicksPerSecond / 60 % 60); }
  int Seconds() const { return static_cast<int>(m_Ticks / kTicksPerSecond % 60); }

  TimeSpan operator-() const;
  TimeSpan operator+(TimeSpan other) const;
  TimeSpan operator-(TimeSpan other) const { return *this + -other; }
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  constexpr auto operator<=>(const TimeSpan&) const = default;

  // "-1.02:30:00.5000000": days and fraction only where there are any.
  std::string ToText() const;
  // By a pattern: "hh\:mm\:ss". The letters d, h, m, s and f (fraction) stand for the parts, with
  // as many digits at least as letters. Shows no sign.
  std::string ToText(std::string_view pattern) const;
  static std::optional<TimeSpan> Parse(std::string_view text);

  void DescribeTo(Fields& fields);

 private:
  int64_t m_Ticks = 0;
};

}  // namespace engine
