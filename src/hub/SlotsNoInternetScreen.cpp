#include "hub/SlotsNoInternetScreen.h"

namespace velmora {

ENGINE_DESCRIBE(SlotsNoInternetScreen) { AnimatedScreenView::DescribeTo(fields); }

}  // namespace velmora
