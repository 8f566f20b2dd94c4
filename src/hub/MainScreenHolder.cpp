#include "hub/MainScreenHolder.h"

#include "hub/SlotExitScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MainScreenHolder) { GameScreenHolder::DescribeTo(fields); }

void MainScreenHolder::OnCloseLastScreen() { Show(SlotExitScreen::ID); }

}  // namespace velmora
