#include "engine/time/DateTime.h"

#include <fmt/format.h>

#include <chrono>
#include <cstdio>
#include <stdexcept>

#include "engine/data/Fields.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/TimePattern.h"

namespace engine {
namespace {

using namespace std::chrono;

constexpr int64_t kTicksPerDay = 86400 * TimeSpan::kTicksPerSecond;
constexpr int64_t kLastTick = 3'155'378'975'999'999'999;  // of the year 9999
constexpr sys_days kYearOne = sys_days(year(1) / 1 / 1);
constexpr int64_t kUnixStart = -kYearOne.time_since_epoch().count() * kTicksPerDay;

constexpr const char* kDays[] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                 "Thursday", "Friday", "Saturday"};
constexpr const char* kMonths[] = {"January",   "February", "March",    "April",
                                   "May",       "June",     "July",     "August",
                                   "September", "October",  "November", "December"};

sys_days DayOf(const DateTime& date) {
  if (date.Ticks() < 0 || date.Ticks() > kLastTick) {
    throw std::out_of_range(fmt::format("{} ticks are no date", date.Ticks()));
  }
  return kYearOne + days(date.Ticks() / kTicksPerDay);
}

DateTime SystemUtcNow() {
  using Ticks = duration<int64_t, std::ratio<1, TimeSpan::kTicksPerSecond>>;
  return DateTime(kUnixStart +
                  duration_cast<Ticks>(system_clock::now().time_since_epoch()).count());
}

DateTime (*g_DeviceClock)() = &SystemUtcNow;

std::optional<DateTime> Checked(int year, int month, int day, int hour, int minute, int second) {
  const year_month_day date = std::chrono::year(year) / month / day;
  if (!date.ok() || year < 1 || year > 9999 || hour < 0 || hour > 23 || minute < 0 || minute > 59 ||
      second < 0 || second > 59) {
    return std::nullopt;
  }
  const int64_t seconds = hour * 3600 + minute * 60 + second;
  return DateTime((sys_days(date) - kYearOne).count() * kTicksPerDay +
                  seconds * TimeSpan::kTicksPerSecond);
}

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
  const std::optional<DateTime> date = Checked(year, month, day, hour, minute, second);
  if (!date) {
    throw std::out_of_range(
        fmt::format("There is no {}-{}-{} {}:{}:{}", year, month, day, hour, minute, second));
  }
  *this = *date;
}

void SetDeviceClock(DateTime (*utcNow)()) { g_DeviceClock = utcNow; }

DateTime DateTime::DeviceUtcNow() { return g_DeviceClock(); }

DateTime DateTime::FromUnixSeconds(int64_t seconds) {
  return DateTime(kUnixStart) + TimeSpan::FromSeconds(static_cast<double>(seconds));
}

int64_t DateTime::ToUnixSeconds() const {
  return m_Ticks / TimeSpan::kTicksPerSecond - kUnixStart / TimeSpan::kTicksPerSecond;
}

int DateTime::Year() const { return static_cast<int>(year_month_day(DayOf(*this)).year()); }

int DateTime::Month() const {
  return static_cast<int>(static_cast<unsigned>(year_month_day(DayOf(*this)).month()));
}

int DateTime::Day() const {
  return static_cast<int>(static_cast<unsigned>(year_month_day(DayOf(*this)).day()));
}

int DateTime::DayOfWeek() const { return static_cast<int>(weekday(DayOf(*this)).c_encoding()); }

int DateTime::IsoWeek() const {
  // A week belongs to the year of its Thursday.
  const sys_days day = DayOf(*this);
  const sys_days thursday = day + days(4 - static_cast<int>(weekday(day).iso_encoding()));
  const sys_days newYear(year_month_day(thursday).year() / 1 / 1);
  return (thursday - newYear).count() / 7 + 1;
}

TimeSpan DateTime::TimeOfDay() const { return TimeSpan(m_Ticks % kTicksPerDay); }

std::string DateTime::ToText(std::string_view pattern) const {
  const TimeSpan time = TimeOfDay();
  const auto number = [](int value, int count) { return fmt::format("{:0{}}", value, count); };
  return FillTimePattern(pattern, "dMyHhmsft", [&](char letter, int count) -> std::string {
    switch (letter) {
      case 'd':
        if (count < 3) return number(Day(), count);
        return std::string(kDays[DayOfWeek()]).substr(0, count == 3 ? 3 : std::string::npos);
      case 'M':
        if (count < 3) return number(Month(), count);
        return std::string(kMonths[Month() - 1]).substr(0, count == 3 ? 3 : std::string::npos);
      case 'y':
        return number(count < 3 ? Year() % 100 : Year(), count);
      case 'H':
        return number(time.Hours(), count);
      case 'h':
        return number((time.Hours() + 11) % 12 + 1, count);
      case 'm':
        return number(time.Minutes(), count);
      case 's':
        return number(time.Seconds(), count);
      case 't':
        return time.Hours() < 12 ? "AM" : "PM";
      default:
        return SecondFraction(m_Ticks, count);
    }
  });
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, end = 0;
  const std::string whole(text);
  std::sscanf(whole.c_str(), "%4d-%2d-%2d%n", &year, &month, &day, &end);
  if (end > 0 && end < static_cast<int>(whole.size())) {
    const char* time = whole.c_str() + end;
    int length = 0;
    if (*time == ' ' || *time == 'T') {
      std::sscanf(time + 1, "%2d:%2d:%2d%n", &hour, &minute, &second, &length);
    }
    end = length > 0 ? end + 1 + length : 0;
  }
  if (end == 0 || end != static_cast<int>(whole.size())) return std::nullopt;
  return Checked(year, month, day, hour, minute, second);
}

std::optional<DateTime> DateTime::ParseHttp(std::string_view text) {
  char monthName[4] = "";
  int year = 0, day = 0, hour = 0, minute = 0, second = 0;
  std::sscanf(std::string(text).c_str(), "%*3s, %2d %3s %4d %2d:%2d:%2d", &day, monthName, &year,
              &hour, &minute, &second);
  for (int month = 1; month <= 12; ++month) {
    if (!std::string_view(kMonths[month - 1]).starts_with(monthName)) continue;
    const std::optional<DateTime> date = Checked(year, month, day, hour, minute, second);
    // Strict: the form allows one text for each date.
    if (date && date->ToText("ddd, dd MMM yyyy HH:mm:ss 'GMT'") == text) return date;
  }
  return std::nullopt;
}

void DateTime::DescribeTo(Fields& fields) { fields.Add("_ticks", m_Ticks); }

}  // namespace engine
