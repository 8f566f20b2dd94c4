/*
 * Lists the fields of the pack settings and their collection for the engine, after those of their
 * base classes.
 */
#include "services/delivery/SlotAssetDeliverySettings.h"

namespace velmora {

ENGINE_DESCRIBE(SlotAssetPackSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("PackName", PackName);
  fields.Add("PackType", PackType);
}

ENGINE_DESCRIBE(SlotAssetDeliverySettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("LaunchPacks", LaunchPacks);
}

}  // namespace velmora
