#include "hub/HubGameModuleSettingsCollection.h"

namespace velmora {

ENGINE_DESCRIBE(HubGameModuleSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
