#include "hub/lobby/TopBarWidget.h"

#include "services/screens/OptionsScreen.h"

namespace velmora {

ENGINE_DESCRIBE(TopBarWidget) {
  fields.Add("NotificationPanelController", m_NotificationPanelController);
  fields.Add("SlotUnlockedInfoPanel", m_SlotUnlockedInfoPanel);
}
ENGINE_OPERATION(TopBarWidget, ShowOptions);

void TopBarWidget::ShowOptions() {
  GetWidgetProvider()->GetScreenHolder()->Show(OptionsScreen::ID, nullptr);
}

void TopBarWidget::ShowSlotUnlockedInfoPanel(const std::string& slotName) {
  m_OpenedSlots.push_back(slotName);
  m_SlotUnlockedInfoPanel->SetData(fmt::format("{}", fmt::join(m_OpenedSlots, ", ")));
  m_NotificationPanelController->ShowPanel(
      0, NotificationPanelController::VisibleClickBehaviour::ExtendShowTime, {},
      [this] { m_OpenedSlots.clear(); });
}

}  // namespace velmora
