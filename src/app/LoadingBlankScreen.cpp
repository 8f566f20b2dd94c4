#include "app/LoadingBlankScreen.h"

namespace velmora {

ENGINE_DESCRIBE(LoadingBlankScreen) { ScreenView::DescribeTo(fields); }

}  // namespace velmora
