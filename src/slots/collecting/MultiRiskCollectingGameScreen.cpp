#include "slots/collecting/MultiRiskCollectingGameScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MultiRiskCollectingGameScreen) { AnimatedScreenView::DescribeTo(fields); }

engine::Task<> MultiRiskCollectingGameScreen::OnFadeOut() {
  if (const auto tell = std::exchange(m_OnBeforeClose, nullptr)) tell();
  return AnimatedScreenView::OnFadeOut();
}

}  // namespace velmora
