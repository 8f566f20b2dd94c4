/*
 * Lists the stored fields of both analytics settings types by name; the base's come before
 * SnapShotTimeSpan.
 */
#include "services/analytics/SlotAnalyticsSettings.h"

namespace velmora {

void SlotGameAnalyticsSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("Id", Id);
  fields.Add("GameType", GameType);
}

ENGINE_DESCRIBE(SlotAnalyticsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("SnapShotTimeSpan", SnapShotTimeSpan);
}

}  // namespace velmora
