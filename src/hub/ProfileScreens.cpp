#include "hub/ProfileScreens.h"

namespace velmora {

ENGINE_DESCRIBE(DailyBonusScreen) { AnimatedScreenView::DescribeTo(fields); }

ENGINE_DESCRIBE(SelectProfileScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("ServerButton", m_ServerButton);
  fields.Add("LocalButton", m_LocalButton);
}

void SelectProfileScreen::OnInitialized() {
  m_ServerButton->clicked.Connect(*this, &SelectProfileScreen::SelectServer);
  m_LocalButton->clicked.Connect(*this, &SelectProfileScreen::SelectLocal);
}

}  // namespace velmora
