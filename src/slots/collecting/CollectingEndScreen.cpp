#include "slots/collecting/CollectingEndScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CollectingEndScreen) {
  WinPopupScreenView::DescribeTo(fields);
  fields.Add("Titles", m_Titles);
}
ENGINE_OPERATION(CollectingEndScreen, Tap);

engine::Task<> CollectingEndScreen::OnSetupBeforeShow(CollectingEndScreenConfig config) {
  const int title = int(config.Size) - int(SlotWinType::NormalWin);
  for (int i = 0; i < std::ssize(m_Titles); ++i) m_Titles[i]->SetActive(i == std::max(title, 0));
  return WinPopupScreenView::OnSetupBeforeShow(std::move(config));
}

}  // namespace velmora
