#include "services/player/SessionData.h"

#include "framework/time/TimeService.h"

namespace velmora {

ENGINE_DESCRIBE(SessionData) {}

void SessionData::AddScreenShow(const std::string& screen) {
  Shows& shows = m_ScreenShows[screen];
  ++shows.count;
  shows.last = TimeService().Now();
}

int SessionData::GetScreenShowedCount(const std::string& screen) const {
  const auto found = m_ScreenShows.find(screen);
  return found == m_ScreenShows.end() ? 0 : found->second.count;
}

engine::DateTime SessionData::GetScreenShowDateTime(const std::string& screen) const {
  const auto found = m_ScreenShows.find(screen);
  return found == m_ScreenShows.end() ? engine::DateTime() : found->second.last;
}

}  // namespace velmora
