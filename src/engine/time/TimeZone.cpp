/*
 * Shifts a DateTime between UTC and a zone, through the date library when m_Zone is set and
 * through the C library's local time otherwise. Both ways look the zone's rules up in whole
 * seconds; FromUtc keeps the fraction by adding the offset to the full value, ToUtc adds it back
 * at the end.
 */
#include "engine/time/TimeZone.h"

#include <date/tz.h>

#include <ctime>

namespace engine {
namespace {

const date::time_zone& ZoneOf(const void* zone) {
  return *static_cast<const date::time_zone*>(zone);
}

// The part of a second, which the calendar functions don't carry.
TimeSpan Fraction(DateTime date) { return TimeSpan(date.Ticks() % TimeSpan::kTicksPerSecond); }

}  // namespace

std::optional<TimeZone> TimeZone::Find(std::string_view name) {
  try {
    TimeZone zone;
    zone.m_Zone = date::locate_zone(std::string(name));
    return zone;
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

DateTime TimeZone::FromUtc(DateTime utc) const {
  const std::time_t seconds = utc.ToUnixSeconds();
  std::time_t offset = 0;
  if (m_Zone) {
    offset =
        ZoneOf(m_Zone).get_info(date::sys_seconds(std::chrono::seconds(seconds))).offset.count();
  } else {
    std::tm parts;
    // If this fails, the offset stays 0 and the UTC time comes back unchanged.
    if (localtime_r(&seconds, &parts)) offset = parts.tm_gmtoff;
  }
  return utc + TimeSpan(offset * TimeSpan::kTicksPerSecond);
}

DateTime TimeZone::ToUtc(DateTime local) const {
  const std::time_t seconds = local.ToUnixSeconds();
  if (m_Zone) {
    const date::local_seconds time{std::chrono::seconds(seconds)};
    const auto utc = ZoneOf(m_Zone).to_sys(time, date::choose::earliest);
    return DateTime::FromUnixSeconds(utc.time_since_epoch().count()) + Fraction(local);
  }
  std::tm parts;
  // Only splits the local figures into calendar parts, with no shift; mktime then reads them as
  // the device's local time.
  gmtime_r(&seconds, &parts);
  // Lets mktime find out whether summer time applies; the 0 from gmtime_r would claim that it
  // doesn't.
  parts.tm_isdst = -1;
  return DateTime::FromUnixSeconds(std::mktime(&parts)) + Fraction(local);
}

}  // namespace engine
