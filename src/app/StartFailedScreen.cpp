#include "app/StartFailedScreen.h"

#include "platform/IDevice.h"

namespace velmora {

ENGINE_DESCRIBE(StartFailedScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_OPERATION(StartFailedScreen, Quit);

void StartFailedScreen::Quit() { Device()->Quit(); }

}  // namespace velmora
