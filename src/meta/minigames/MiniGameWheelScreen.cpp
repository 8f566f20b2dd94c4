#include "meta/minigames/MiniGameWheelScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGameFreeWheelScreen) { MiniGameScreen::DescribeTo(fields); }
ENGINE_DESCRIBE(MiniGamePaidWheelScreen) { MiniGameScreen::DescribeTo(fields); }

}  // namespace velmora
