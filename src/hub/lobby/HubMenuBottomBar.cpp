#include "hub/lobby/HubMenuBottomBar.h"

namespace velmora {

ENGINE_DESCRIBE(FacebookLoginRewardScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_DESCRIBE(HubMenuBottomBar) { fields.Add("FaceBookLoginButton", m_FaceBookLoginButton); }

void HubMenuBottomBar::OnInitialized() {
  if (!m_FaceBookLoginButton) return;
  m_FaceBookLoginButton->clicked.Connect(
      [this] { GetWidgetProvider()->GetScreenHolder()->Show(FacebookLoginRewardScreen::ID); });
}

}  // namespace velmora
