/*
 * Chooses what the end screen shows before it opens: one title by the size of the win, or only the
 * announcement for a high win.
 */
#include "slots/collecting/CollectingEndScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CollectingEndScreen) {
  WinPopupScreenView::DescribeTo(fields);
  fields.Add("Titles", m_Titles);
  fields.Add("Announcement", m_Announcement);
}
ENGINE_OPERATION(CollectingEndScreen, Tap);

engine::Task<> CollectingEndScreen::OnSetupBeforeShow(CollectingEndScreenConfig config) {
  // Sizes below NormalWin take the first title; one beyond the list shows none.
  const int title = std::max(int(config.Size) - int(SlotWinType::NormalWin), 0);
  for (int i = 0; i < std::ssize(m_Titles); ++i) {
    m_Titles[i]->SetActive(!config.IsHighWin && i == title);
  }
  m_Announcement->SetActive(config.IsHighWin);
  return WinPopupScreenView::OnSetupBeforeShow(std::move(config));
}

}  // namespace velmora
