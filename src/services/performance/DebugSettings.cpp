#include "services/performance/DebugSettings.h"

namespace velmora {

ENGINE_DESCRIBE(DebugSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("DebugScreen", DebugScreen);
  fields.Add("PerformanceWidget", PerformanceWidget);
}

}  // namespace velmora
