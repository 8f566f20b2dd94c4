#include "services/player/TimeZoneService.h"

#include "engine/time/TimeZone.h"

namespace velmora {

engine::DateTime TimeZoneService::ConvertUtcToTimeZone(engine::DateTime utc) const {
  const std::string& name = m_CommonUserData->TimeZoneId;
  const auto zone = name.empty() ? std::nullopt : engine::TimeZone::Find(name);
  return zone.value_or(engine::TimeZone()).FromUtc(utc);
}

}  // namespace velmora
