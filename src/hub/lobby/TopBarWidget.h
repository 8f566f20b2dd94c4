#pragma once

#include "economy/levels/LevelInfoPanels.h"
#include "services/screens/NotificationPanelController.h"

namespace velmora {

// The lobby's top bar. It leads to the options and tells when a slot has opened.
class TopBarWidget final : public ScreenWidget {
  ENGINE_TYPE(TopBarWidget)
 public:
  void ShowOptions();
  // Several at once share the panel.
  void ShowSlotUnlockedInfoPanel(const std::string& slotName);

 private:
  engine::Ref<NotificationPanelController> m_NotificationPanelController;
  engine::Ref<SlotUnlockedInfoPanel> m_SlotUnlockedInfoPanel;
  std::vector<std::string> m_OpenedSlots;  // that the panel names
};

}  // namespace velmora
