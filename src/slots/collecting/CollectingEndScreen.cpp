#include "slots/collecting/CollectingEndScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CollectingEndScreen) { WinPopupScreenView::DescribeTo(fields); }

}  // namespace velmora
