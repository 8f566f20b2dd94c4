#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinFeatureStartScreen) { FreeSpinFeatureStartScreenBase::DescribeTo(fields); }

ENGINE_DESCRIBE(FreeSpinFeatureEndScreen) {
  WinPopupScreenView::DescribeTo(fields);
  fields.Add("Title", m_Title);
  fields.Add("TotalSpins", m_TotalSpins);
  fields.Add("TotalSpinsTermId", m_TotalSpinsTermId);
  fields.Add("OneSpinTermId", m_OneSpinTermId);
  fields.Add("AnnouncementTermId", m_AnnouncementTermId);
}
ENGINE_OPERATION(FreeSpinFeatureEndScreen, Tap);

engine::Task<> FreeSpinFeatureEndScreen::OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) {
  const int spins = config.TotalSpins;
  if (m_TitleOfSum.empty()) m_TitleOfSum = m_Title->GetText();
  m_Title->SetText(config.IsHighWin
                       ? engine::FormatText(m_AnnouncementTermId.GetTranslation(), spins)
                       : m_TitleOfSum);
  if (m_TotalSpins) {
    const bool isOne = spins == 1 && !m_OneSpinTermId.GetTerm().empty();
    const LocalizedTermId& term = isOne ? m_OneSpinTermId : m_TotalSpinsTermId;
    m_TotalSpins->SetText(term.GetTerm().empty()
                              ? std::to_string(spins)
                              : engine::FormatText(term.GetTranslation(), spins));
    m_TotalSpins->GetNode().SetActive(!config.IsHighWin);
  }
  return WinPopupScreenView::OnSetupBeforeShow(std::move(config));
}

}  // namespace velmora
