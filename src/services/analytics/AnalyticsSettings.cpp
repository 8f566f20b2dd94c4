/*
 * Describes the settings' members to the engine under fixed names, after those of the base class;
 * the collection adds none of its own.
 */
#include "services/analytics/AnalyticsSettings.h"

namespace velmora {

ENGINE_DESCRIBE(AppsFlyerSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("AppKey", AppKey);
  fields.Add("AppleId", AppleId);
  fields.Add("StoreKey", StoreKey);
  fields.Add("Roi360Enabled", Roi360Enabled);
  fields.Add("DisableAdvertisingIdentifiers", DisableAdvertisingIdentifiers);
}

ENGINE_DESCRIBE(AnalyticsSettingsCollection) { SettingsCollection::DescribeTo(fields); }

}  // namespace velmora
