#pragma once

#include <map>
#include <string>

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// What has happened since the program started; never saved. Screens go by their class names.
class SessionData final : public DataModule {
  ENGINE_TYPE(SessionData)
 public:
  void AddScreenShow(const std::string& screen);
  int GetScreenShowedCount(const std::string& screen) const;
  // By the device's clock; the earliest date for a screen that was never shown.
  engine::DateTime GetScreenShowDateTime(const std::string& screen) const;

 private:
  struct Shows {
    int count = 0;
    engine::DateTime last;
  };
  std::map<std::string, Shows> m_ScreenShows;
};

class SessionDataLoader final : public VersionedLoader<SessionData> {
 public:
  bool IsSerializable() const override { return false; }
};

}  // namespace velmora
