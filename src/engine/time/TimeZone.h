#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/time/DateTime.h"

namespace engine {

// Converts between UTC and a zone's own time. The default one is the device's zone.
class TimeZone {
 public:
  TimeZone() = default;
  // By its common name, such as "Europe/Berlin"; none when the device doesn't know it.
  static std::optional<TimeZone> Find(std::string_view name);

  DateTime FromUtc(DateTime utc) const;
  // Of two moments with the same time, the first one; a time that is left out becomes the next one.
  DateTime ToUtc(DateTime local) const;

 private:
  const void* m_Zone = nullptr;  // null: the device's
};

}  // namespace engine
