#include "services/player/GeneralSettings.h"

namespace velmora {

ENGINE_DESCRIBE(GeneralSettings) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("DailyResetTime", DailyResetTime);
  fields.Add("DailyResetOnStart", DailyResetOnStart);
}

}  // namespace velmora
