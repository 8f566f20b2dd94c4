#pragma once

#include <map>
#include <set>
#include <string>

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

enum class SpecialOfferType { HotDeal = 0, SpecialOffer = 1 };

// What has happened since the program started; never saved. Screens go by their class names.
class SessionData final : public DataModule {
  ENGINE_TYPE(SessionData)
 public:
  void AddScreenShow(const std::string& screen);
  int GetScreenShowedCount(const std::string& screen) const;
  // By the device's clock; the earliest date for a screen that was never shown.
  engine::DateTime GetScreenShowDateTime(const std::string& screen) const;

  // Of the offers that come with a new level.
  void MarkOfferOnLevelUpShowed(SpecialOfferType type, int level) {
    m_OfferOnLevelUpShowed.emplace(type, level);
  }
  bool WasOfferShowedOnLevel(SpecialOfferType type, int level) const {
    return m_OfferOnLevelUpShowed.contains({type, level});
  }

 private:
  struct Shows {
    int count = 0;
    engine::DateTime last;
  };
  std::map<std::string, Shows> m_ScreenShows;
  std::set<std::pair<SpecialOfferType, int>> m_OfferOnLevelUpShowed;
};

class SessionDataLoader final : public VersionedLoader<SessionData> {
 public:
  bool IsSerializable() const override { return false; }
};

}  // namespace velmora
