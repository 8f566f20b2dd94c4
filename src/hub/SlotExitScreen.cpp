#include "hub/SlotExitScreen.h"

#include "platform/IDevice.h"

namespace velmora {

ENGINE_DESCRIBE(SlotExitScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_OPERATION(SlotExitScreen, ExitApplication);

void SlotExitScreen::ExitApplication() { Device()->Quit(); }

}  // namespace velmora
