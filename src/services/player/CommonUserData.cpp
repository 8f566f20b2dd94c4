#include "services/player/CommonUserData.h"

namespace velmora {

ENGINE_DESCRIBE(CommonUserData) {
  fields.Add("RateUsDialogRated", RateUsDialogRated);
  fields.Add("RateUsDialogShowCount", RateUsDialogShowCount);
  fields.Add("SessionCounter", m_SessionCounter);
  fields.Add("AudioMuteAll", AudioMuteAll);
  fields.Add("SoundsMuteAll", SoundsMuteAll);
  fields.Add("VibrationMute", VibrationMute);
  fields.Add("LevelExperiences", LevelExperiences);
  fields.Add("Level", Level);
  fields.Add("TimeZoneId", TimeZoneId);
  fields.Add("LastDailyResetUTC", LastDailyResetUTC);
  fields.Add("OfferwallCreditsToAdd", m_OfferwallCreditsToAdd);
}

void CommonUserData::SetLevelData(int level, int64_t experience) {
  Level = level;
  LevelExperiences = experience;
  MarkAsDirty();
}

void CommonUserData::SetLastDailyResetUtc(engine::DateTime time) {
  LastDailyResetUTC = time;
  MarkAsDirty();
}

}  // namespace velmora
