#include "hub/games/GameFailedScreen.h"

namespace velmora {

ENGINE_DESCRIBE(GameFailedScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_OPERATION(GameFailedScreen, TryAgain);

engine::Task<> GameFailedScreen::OnSetupBeforeShow() {
  m_MustTryAgain = false;
  return {};
}

void GameFailedScreen::TryAgain() {
  m_MustTryAgain = true;
  CloseScreen();
}

}  // namespace velmora
