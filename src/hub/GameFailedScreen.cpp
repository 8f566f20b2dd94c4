#include "hub/GameFailedScreen.h"

namespace velmora {

ENGINE_DESCRIBE(GameFailedScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("ReasonText", m_ReasonText);
}
ENGINE_OPERATION(GameFailedScreen, TryAgain);

engine::Task<> GameFailedScreen::OnSetupBeforeShow(std::string reason) {
  m_ReasonText->SetText(std::move(reason));
  m_MustTryAgain = false;
  return {};
}

void GameFailedScreen::TryAgain() {
  m_MustTryAgain = true;
  CloseScreen();
}

}  // namespace velmora
