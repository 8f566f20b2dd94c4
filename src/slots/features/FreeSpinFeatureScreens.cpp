#include "engine/text/Format.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinFeatureStartScreen) { FreeSpinFeatureStartScreenBase::DescribeTo(fields); }

ENGINE_DESCRIBE(FreeSpinFeatureEndScreen) {
  WinPopupScreenView::DescribeTo(fields);
  fields.Add("Sum", m_Sum);
  fields.Add("TotalSpins", m_TotalSpins);
  fields.Add("TotalSpinsTermId", m_TotalSpinsTermId);
  fields.Add("CountedAnimation", m_CountedAnimation);
}
ENGINE_OPERATION(FreeSpinFeatureEndScreen, Tap);

engine::Task<> FreeSpinFeatureEndScreen::OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) {
  const int spins = config.TotalSpins;
  if (m_TotalSpins) {
    m_TotalSpins->SetText(m_TotalSpinsTermId.GetTerm().empty()
                              ? std::to_string(spins)
                              : engine::FormatText(m_TotalSpinsTermId.GetTranslation(), spins));
  }
  if (m_Sum) m_Sum->SetActive(!config.IsHighWin);
  return WinPopupScreenView::OnSetupBeforeShow(std::move(config));
}

engine::Task<> FreeSpinFeatureEndScreen::OnFadeIn() {
  if (!m_Config.IsHighWin) return WinPopupScreenView::OnFadeIn();
  engine::Forget(CloseLater(1.1));
  return AnimatedScreenView::OnFadeIn();
}

void FreeSpinFeatureEndScreen::Tap() {
  if (!SkipCounting()) CloseScreen();
}

void FreeSpinFeatureEndScreen::OnCounted() {
  engine::Forget(m_CountedAnimation.PlayTask());
  engine::Forget(CloseLater(3));
}

engine::Task<> FreeSpinFeatureEndScreen::CloseLater(double seconds) {
  co_await engine::Delay(seconds, GetRoutineToken());
  CloseScreen();
}

}  // namespace velmora
