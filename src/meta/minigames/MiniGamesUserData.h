#pragma once

#include "framework/time/SimpleTimersService.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// Where the player stands in the rotation of mini games.
class MiniGamesUserData final : public DataModule {
  ENGINE_TYPE(MiniGamesUserData)
 public:
  static constexpr const char* kModuleId = "MiniGamesData";

  std::shared_ptr<TimerUserData> TimerData = engine::Make<TimerUserData>();  // until the next game
  std::int32_t MiniGameSequenceIndex = 0;
  std::int32_t PlayedMiniGameCount = 0;
  bool WasPlayedForAd = false;  // since the last game of the rotation
};

using MiniGamesUserDataLoader = VersionedLoader<MiniGamesUserData>;

}  // namespace velmora
