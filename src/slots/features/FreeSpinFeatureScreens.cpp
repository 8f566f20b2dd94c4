#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "framework/screens/BackgroundBlur.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinFeatureStartScreen) { FreeSpinFeatureStartScreenBase::DescribeTo(fields); }

ENGINE_DESCRIBE(FreeSpinFeatureEndScreen) {
  WinPopupScreenView::DescribeTo(fields);
  fields.Add("Sum", m_Sum);
  fields.Add("TotalSpins", m_TotalSpins);
  fields.Add("TotalSpinsTermId", m_TotalSpinsTermId);
}
ENGINE_OPERATION(FreeSpinFeatureEndScreen, Tap);

engine::Task<> FreeSpinFeatureEndScreen::OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) {
  const int spins = config.TotalSpins;
  if (m_TotalSpins) {
    m_TotalSpins->SetText(m_TotalSpinsTermId.GetTerm().empty()
                              ? std::to_string(spins)
                              : engine::FormatText(m_TotalSpinsTermId.GetTranslation(), spins));
  }
  // Its celebration tells the rest. The reels stay in sight until then: blurred, they would come
  // back for a moment in between.
  const bool tellsAll = !config.IsHighWin;
  if (m_Sum) m_Sum->SetActive(tellsAll);
  if (m_TotalSpins) m_TotalSpins->GetNode().SetActive(tellsAll);
  if (auto* blur = GetNode().Find<BackgroundBlur>()) blur->GetImage().GetNode().SetActive(tellsAll);
  return WinPopupScreenView::OnSetupBeforeShow(std::move(config));
}

engine::Task<> FreeSpinFeatureEndScreen::OnFadeIn() {
  if (!m_Config.IsHighWin) return WinPopupScreenView::OnFadeIn();
  engine::Forget(CloseSoon());
  return AnimatedScreenView::OnFadeIn();
}

engine::Task<> FreeSpinFeatureEndScreen::CloseSoon() {
  co_await engine::Delay(1.1, GetRoutineToken());
  CloseScreen();
}

}  // namespace velmora
