#pragma once

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// What the whole game knows of the player. Who changes a field marks the module dirty.
class CommonUserData final : public DataModule {
  ENGINE_TYPE(CommonUserData)
 public:
  int RateUsDialogRated = 0;
  int RateUsDialogShowCount = 0;
  bool AudioMuteAll = false;  // the music
  bool SoundsMuteAll = false;
  bool VibrationMute = false;
  int64_t LevelExperiences = 0;  // within the level
  int Level = 1;
  std::string TimeZoneId;
  engine::DateTime LastDailyResetUTC;

  void SetLevelData(int level, int64_t experience);
  void SetLastDailyResetUtc(engine::DateTime time);

 private:
  // Kept for older versions of the game, which read the same profile.
  int m_SessionCounter = 0;
  int m_OfferwallCreditsToAdd = 0;
};

using CommonUserDataLoader = VersionedLoader<CommonUserData>;

}  // namespace velmora
