#include "services/player/GeneralSettings.h"

namespace velmora {

ENGINE_DESCRIBE(RateUsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("OldRateUsBehavior", OldRateUsBehavior);
}

ENGINE_DESCRIBE(GeneralSettings) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("DailyResetTime", DailyResetTime);
  fields.Add("DailyResetOnStart", DailyResetOnStart);
}

void GeneralSettings::OnInitialize() {
  DailyResetOnStart = false;
  ConstructSettings<RateUsSettings>("RateUs");
}

}  // namespace velmora
