#include "meta/city/scene/CityBlueprintsScreenHolder.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsScreenHolder) { GameScreenHolder::DescribeTo(fields); }

}  // namespace velmora
