#include "meta/gifts/DailyRewardsUserData.h"

namespace velmora {

ENGINE_DESCRIBE(DailyRewardsUserData) {
  fields.Add("WelcomeWeekDays", WelcomeWeekDays);
  fields.Add("ReturnWeekDays", ReturnWeekDays);
  fields.Add("LastClaimedDay", LastClaimedDay);
}

}  // namespace velmora
