#include "meta/city/screens/CityBlueprintsInfoScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsInfoScreen) { AnimatedScreenView::DescribeTo(fields); }

}  // namespace velmora
