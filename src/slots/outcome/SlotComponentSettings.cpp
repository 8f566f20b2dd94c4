#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

ENGINE_DESCRIBE(SlotComponentsSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
