#pragma once

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// Which gifts of its weeks the player has had.
class DailyRewardsUserData final : public DataModule {
  ENGINE_TYPE(DailyRewardsUserData)
 public:
  static constexpr const char* kModuleId = "DailyRewardsData";

  std::int32_t WelcomeWeekDays = 0;
  std::int32_t ReturnWeekDays = 0;
  engine::DateTime LastClaimedDay;  // the daily reset that it followed
};

using DailyRewardsUserDataLoader = VersionedLoader<DailyRewardsUserData>;

}  // namespace velmora
